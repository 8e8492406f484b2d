#include "progression/unused/DataGatherHelper.h"

#include "app/bridge/JniSink.h"
#include "core/CGlobalUnits.h"
#include "core/DateHelper.h"
#include "engine/base/Geometry.h"
#include "engine/base/Random.h"
#include "engine/base/Scheduler.h"
#include "engine/base/Text.h"
#include "server/FishesManageServer.h"
#include "server/player/UserScoreStatus.h"

DataGatherHelper::DataGatherHelper() {
  constexpr float kMinute = 60;
  startFlag_ = std::to_string(DateHelper::GetSystemSecond()) + std::to_string(engine::Random::next());
  engine::Scheduler::every({this, &DataGatherHelper::gather}, kMinute);
}

void DataGatherHelper::gather(float) {
  const UserScoreStatus* me = FishSpace::FishesManageServer::share(true)->getMeScore();
  record_ = startFlag_ + engine::format("#%d#", message_++) + JniSink::share()->getIDFA() +
            engine::format("|%d*%d|%lld|%lld|%lld|%d|%d|", static_cast<int>(engine::kDesignWidth),
                           static_cast<int>(engine::kDesignHeight), static_cast<long long>(me->lScore),
                           static_cast<long long>(me->lPearl), static_cast<long long>(me->lExperience),
                           me->wMaxCannon, g_GlobalUnits.room);
  for (std::string& log : logs_) record_ += std::exchange(log, "");
}

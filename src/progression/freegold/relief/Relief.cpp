// Relief, as the game server grants it.
#include "core/Notices.h"
#include "core/texts/FileString.h"
#include "progression/freegold/adverts/AdvertisingHelper.h"
#include "progression/freegold/relief/FirstAidHelper.h"
#include "progression/medals/MedalLevelHelper.h"
#include "progression/newplayer/NewPlayerActiveHelper.h"
#include "progression/vip/VipLevelHelper.h"
#include "rewards/prizes/Prizes.h"
#include "server/FishesManageServer.h"
#include "server/PanStatisticsHelper.h"
#include "server/Requests.h"
#include "server/Talk.h"

namespace {

constexpr int kNotPoorText = 134;
constexpr int kReliefUse = 1103;  // in the usage counters

// Returns the gold that was paid.
int32_t pay(bool film) {
  bool doubled = film && AdvertisingHelper::isOn();
  SeaPrizes prizes = times(doubled ? 2 : 1, FirstAidHelper::prizes());
  Prizes::give(prizes);
  int32_t gold = static_cast<int32_t>(goldIn(prizes));
  MedalLevelHelper::share()->checkMedal(Medal::kRelief, 1);
  NewPlayerActiveHelper::share()->CheckNewPayerTask(NewPlayerTask::kRelief, 1);
  PanStatisticsHelper::share()->useFunction(kReliefUse, gold);
  notice::GetFreeScoreOver.post();
  return gold;
}

void giveRelief(const ReliefRequest& request) {
  std::string text = FileString::getStringByID(kNotPoorText);
  int gold = 0;
  if (request.kind == ReliefRequest::kInRoom || FirstAidHelper::isPoor())
    text = FirstAidHelper::share()->receive(gold);
  if (gold > 0) gold = pay(request.film == 1);
  tell(ReliefAnswer{request.kind, gold, text});
  FishSpace::FishesManageServer::share(true)->lowerCannonToGold();
}

}  // namespace

SeaPrizes FirstAidHelper::prizes() {
  return {{kGoldHeapPrize, kGold * VipLevelHelper::share()->GetVipReceiveFirstMultiple()}};
}

void FirstAidHelper::registerFeature() {
  Requests::lobby().answer<ReliefRequest>(giveRelief);
}

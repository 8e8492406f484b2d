#include "progression/ranks/RankUpload.h"

#include "app/bridge/JniSink.h"
#include "core/config/Settings.h"
#include "core/texts/FileString.h"
#include "core/texts/TextTools.h"
#include "engine/base/Scheduler.h"
#include "engine/base/Text.h"
#include "progression/profile/UserInfoHelper.h"

std::string rankUpload(RankBoard board, const std::string& device, int points) {
  constexpr size_t kShortestName = 7;
  if (device.size() < kShortestName) return "";
  UserInfoHelper* user = UserInfoHelper::share();
  return Settings::text("web.rankBase") +
         engine::format("/rankQianScore/daysApi%d?type=1&strIDFA=%s&channel=%d&feat=%d&head=%d&name=%s",
                        static_cast<int>(board), percentEncoded(device).c_str(),
                        FileString::getChannelByFile(), points, user->look(),
                        percentEncoded(user->GetNickName()).c_str());
}

void RankUpload::start() {
  constexpr float kPatience = 300;  // s
  onTimer(0);
  engine::Scheduler::stop({this, &RankUpload::onTimer});
  engine::Scheduler::every({this, &RankUpload::onTimer}, kPatience);
}

void RankUpload::onTimer(float) {
  request_ = rankUpload(board_, JniSink::share()->getIDFA(), points_());
}

void RankUpload::CallBackAsyncHttpRes(const std::string&, const std::string&, int requestId, int code) {
  constexpr int kRankRequest = 123;
  if (requestId != kRankRequest || code != 0) return;
  engine::Scheduler::stop({this, &RankUpload::onTimer});
  answered_();
}

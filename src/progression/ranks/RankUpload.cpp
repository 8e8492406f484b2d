#include "progression/ranks/RankUpload.h"

#include <cctype>

#include "app/bridge/JniSink.h"
#include "core/config/Settings.h"
#include "core/texts/FileString.h"
#include "engine/base/Scheduler.h"
#include "engine/base/Text.h"
#include "progression/profile/UserInfoHelper.h"

namespace {

// A text as a part of an address.
std::string encoded(const std::string& text) {
  std::string result;
  for (unsigned char letter : text) {
    bool isPlain = letter < 0x80 && (std::isalnum(letter) || letter == '-' || letter == '_' || letter == '.');
    result += isPlain ? std::string(1, static_cast<char>(letter)) : engine::format("%%%02X", letter);
  }
  return result;
}

}  // namespace

std::string rankUpload(RankBoard board, const std::string& device, int points) {
  constexpr size_t kShortestName = 7;
  if (device.size() < kShortestName) return "";
  UserInfoHelper* user = UserInfoHelper::share();
  return Settings::text("web.rankBase") +
         engine::format("/rankQianScore/daysApi%d?type=1&strIDFA=%s&channel=%d&feat=%d&head=%d&name=%s",
                        static_cast<int>(board), encoded(device).c_str(), FileString::getChannelByFile(),
                        points, user->GetSex() * 100 + user->GetHeadDex(),
                        encoded(user->GetNickName()).c_str());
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

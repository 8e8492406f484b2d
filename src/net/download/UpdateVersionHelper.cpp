#include "net/download/UpdateVersionHelper.h"

#include "app/bridge/JniSink.h"
#include "core/config/Settings.h"
#include "core/saved/SavedFiles.h"
#include "core/texts/FileString.h"
#include "engine/base/Text.h"

namespace {
constexpr const char* kNeverPlayed = "1.0.0.0";
}

UpdateVersionHelper* UpdateVersionHelper::share() {
  static auto* helper = new UpdateVersionHelper;
  return helper;
}

UpdateVersionHelper::UpdateVersionHelper()
    : localVersion_(kNeverPlayed),
      file_(saved::kVersionInfo, {{"strLocalVersion", &localVersion_}, {"iGetState", &prizeState_}}) {
  file_.load();
}

void UpdateVersionHelper::OnEnter() {
  query_ = Settings::text("web.versionBase") +
           engine::format("/version/queryMaxVersion?gameId=2&channelId=%d", FileString::getChannelByFile());
}

void UpdateVersionHelper::CallBackAsyncHttpRes(const std::string& data, const std::string&, int, int code) {
  if (code != 0) return;
  answered_ = true;
  Json::Value answer = json::parse(data);
  if (answer.isObject()) {
    const Json::Value& news = answer["data"];
    latestVersion_ = json::text(news, "latestVersion", latestVersion_);
    prizeType_ = json::number32(news, "updateType", prizeType_);
  }
  updateInfo();
  file_.save();
}

void UpdateVersionHelper::updateInfo() {
  std::string played = JniSink::share()->getVersion();
  bool isLatest = played.find(latestVersion_) != std::string::npos;
  if (localVersion_ == kNeverPlayed) {
    // Version 1.0.0.0 always looks as if it had never been played, but its reward is given only once.
    bool isTaken = prizeState_ == kTaken && played == localVersion_;
    localVersion_ = played;
    needsUpdate_ = !isLatest;
    if (!isTaken) prizeState_ = isLatest ? kWaits : kNoPrize;
  } else if (localVersion_ == played) {
    if (isLatest) return;
    needsUpdate_ = true;
    prizeState_ = kNoPrize;
  } else if (isLatest) {
    localVersion_ = played;
    needsUpdate_ = false;
    prizeState_ = kWaits;
  }
}

void UpdateVersionHelper::GetPrize() {
  prizeState_ = kTaken;
  file_.save();
}

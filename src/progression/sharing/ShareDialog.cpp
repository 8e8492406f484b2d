#include "progression/sharing/ShareDialog.h"

#include <algorithm>

#include "app/bridge/JniSink.h"
#include "app/bridge/ShellCommands.h"
#include "core/DateHelper.h"
#include "core/texts/FileString.h"
#include "progression/sharing/ShareHelper.h"
#include "server/FishesManageServer.h"
#include "server/PanStatisticsHelper.h"
#include "ui/PopDialog.h"
#include "ui/SocketSink.h"
#include "ui/numbers/GameScoreProxy.h"

namespace {

constexpr int kThanksText = 81;
constexpr int kNotSharedText = 82;
constexpr int kNoTimeText = 113;
constexpr const char* kShared = "1";

// In the usage counters.
constexpr int kFriendUse = 1100;
constexpr int kTimelineUse = 1101;

}  // namespace

ShareDialog::ShareDialog() : StudioLayer("ShareDialog.json") {
  on("BtnFriend", &ShareDialog::shareWithFriend);
  on("BtnWeiXin", &ShareDialog::shareWithAll);
}

void ShareDialog::leave() {
  JniSink::share()->destoryJniRes(this);
  StudioLayer::leave();
}

void ShareDialog::updateInfo() {
  auto show = [this](const char* panel, uint8_t type) {
    ShareHelper* shares = ShareHelper::share();
    int limit = shares->getShareLimit(type);
    std::string count = FileString::fill("(%d/%d)", {std::min(shares->getShareCount(type), limit), limit});
    write(get(panel)->get("Label"), count);
    write(get(panel)->get("AtlasLabel_Score"), shares->getShareGold(type));
  };
  show("friend", ShareHelper::kFriend);
  show("weixin", ShareHelper::kTimeline);
}

void ShareDialog::shareWithFriend() {
  JniSink::share()->TencentWeiXinShareFriend({this, &ShareDialog::jniCallback}, "");
}

void ShareDialog::shareWithAll() {
  JniSink::share()->TencentWeiXinShare({this, &ShareDialog::jniCallback}, "");
}

void ShareDialog::jniCallback(int command, const std::string& text) {
  if (command != ShellCommand::ShareWithFriend && command != ShellCommand::Share) return;
  if (text != kShared) {
    PopDialog::createSimpleMsg(FileString::getStringByID(kNotSharedText));
  } else if (DateHelper::GetWebTime() == 0) {
    PopDialog::createSimpleMsg(FileString::getStringByID(kNoTimeText, {0}));
  } else {
    reward(command == ShellCommand::ShareWithFriend ? ShareHelper::kFriend : ShareHelper::kTimeline);
  }
  notice::shareCallback.post();
}

void ShareDialog::reward(uint8_t type) {
  ShareHelper* shares = ShareHelper::share();
  if (shares->getShareCount(type) < shares->getShareLimit(type)) {
    shares->saveShareInfo(type);
    int gold = shares->getShareGold(type);
    if (SocketSink::g_pSocketSink) {
      SocketSink::g_pSocketSink->SendShare(type);
    } else {
      FishSpace::FishesManageServer::share(true)->UpdateServerScore(gold, true);
    }
    updateInfo();
    GameScoreProxy::share()->flyScore(GameScoreProxy::ownScore(), gold, true);
    PanStatisticsHelper::share()->useFunction(type == ShareHelper::kFriend ? kFriendUse : kTimelineUse, gold);
  }
  PopDialog::createSimpleMsg(FileString::getStringByID(kThanksText));
}

#include "progression/sharing/ShareDialog.h"

#include <algorithm>

#include "app/bridge/JniSink.h"
#include "app/bridge/ShellCommands.h"
#include "core/DateHelper.h"
#include "core/texts/FileString.h"
#include "progression/sharing/ShareHelper.h"
#include "progression/sharing/SharePrize.h"
#include "server/PanStatisticsHelper.h"

namespace {

// Numbers in the usage counters.
constexpr int kFriendUse = 1100;
constexpr int kTimelineUse = 1101;

}  // namespace

ShareDialog::ShareDialog() : StudioLayer("ShareDialog.json") {
  on("BtnFriend", &ShareDialog::shareWithFriend);
  on("BtnWeiXin", &ShareDialog::shareWithAll);
  notice::SecondPassed.listen({this, &ShareDialog::updateInfo});
}

void ShareDialog::leave() {
  JniSink::share()->destoryJniRes(this);
  StudioLayer::leave();
}

void ShareDialog::fill() {
  updateInfo();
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
  bool isFriend = command == ShellCommand::ShareWithFriend;
  if (!isFriend && command != ShellCommand::Share) return;
  if (int gold = SharePrize::answered(command, text); gold > 0) {
    updateInfo();
    PanStatisticsHelper::share()->useFunction(isFriend ? kFriendUse : kTimelineUse, gold);
  }
}

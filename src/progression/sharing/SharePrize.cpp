#include "progression/sharing/SharePrize.h"

#include "app/bridge/ShellCommands.h"
#include "core/DateHelper.h"
#include "core/texts/Texts.h"
#include "progression/sharing/ShareHelper.h"
#include "ui/PopDialog.h"
#include "ui/SocketSink.h"
#include "ui/numbers/GameScoreProxy.h"

namespace {

int pay(uint8_t type) {
  ShareHelper* shares = ShareHelper::share();
  if (shares->getShareCount(type) >= shares->getShareLimit(type)) return 0;
  shares->saveShareInfo(type);
  SocketSink::SendShare(type);
  int gold = shares->getShareGold(type);
  GameScoreProxy::share()->flyScore(GameScoreProxy::ownScore(), gold, true);
  return gold;
}

}  // namespace

int SharePrize::answered(int command, const std::string& text) {
  bool isFriend = command == ShellCommand::ShareWithFriend;
  if (!isFriend && command != ShellCommand::Share) return 0;
  int gold = 0;
  int said = text::kThanksForSharing;
  if (text != kShared) {
    said = text::kNotShared;
  } else if (DateHelper::GetWebTime() == 0) {
    said = text::kNoTime;
  } else {
    gold = pay(isFriend ? ShareHelper::kFriend : ShareHelper::kTimeline);
  }
  PopDialog::say(said);
  return gold;
}

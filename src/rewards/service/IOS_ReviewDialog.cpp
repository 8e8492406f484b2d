#include "rewards/service/IOS_ReviewDialog.h"

#include "app/bridge/JniSink.h"
#include "app/bridge/ShellCommands.h"
#include "core/saved/LocalDataHelper.h"
#include "core/texts/FileString.h"
#include "rewards/prizes/Prizes.h"
#include "ui/PopDialog.h"
#include "ui/numbers/GameScoreProxy.h"

namespace {
constexpr int kGold = 1000;
constexpr int kReceivedText = 2028;
}  // namespace

bool IOS_ReviewDialog::isDue() {
  return !LocalDataHelper::getIOSReview(JniSink::share()->getVersion());
}

void IOS_ReviewDialog::leave() {
  JniSink::share()->destoryJniRes(this);
  Dialog::leave();
}

void IOS_ReviewDialog::review() {
  JniSink::share()->IOSReview({this, &IOS_ReviewDialog::reviewed});
}

void IOS_ReviewDialog::reviewed(int command, const std::string&) {
  if (command != ShellCommand::Review || isClosing()) return;
  if (isDue()) {
    LocalDataHelper::saveIOSReview(JniSink::share()->getVersion());
    Prizes::give({{kGoldPrize, kGold}});
    GameScoreProxy::share()->flyScore(GameScoreProxy::ownScore(), kGold, true);
    PopDialog::createSimpleMsg(FileString::getStringByID(kReceivedText));
  }
  destroy();
}

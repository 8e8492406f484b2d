#include "rewards/unused/IOS_ReviewDialog.h"

#include "app/bridge/JniSink.h"
#include "app/bridge/ShellCommands.h"
#include "core/ScriptWords.h"
#include "core/saved/LocalDataHelper.h"
#include "rewards/prizes/Prizes.h"
#include "server/Requests.h"
#include "server/Talk.h"
#include "ui/PopDialog.h"
#include "ui/numbers/GameScoreProxy.h"

namespace {

constexpr int kReceivedText = 2028;

void thank() {
  constexpr int kGold = 1000;
  if (!IOS_ReviewDialog::isDue()) return tell(ReviewGiftAnswer{});
  LocalDataHelper::saveIOSReview(JniSink::share()->getVersion());
  Prizes::give({{kGoldPrize, kGold}});
  tell(ReviewGiftAnswer{kGold});
}

}  // namespace

void IOS_ReviewDialog::registerFeature() {
  Requests::lobby().answer<ReviewGiftRequest>(thank);
  ScriptWords::open<IOS_ReviewDialog>("IOS_ReviewDialog");
}

IOS_ReviewDialog::IOS_ReviewDialog() : Dialog("IOS_Review.json") {
  on("Btn_OK", &IOS_ReviewDialog::review);
  hear(&IOS_ReviewDialog::thanked);
}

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
  if (command == ShellCommand::Review && !isClosing()) ask(ReviewGiftRequest{});
}

void IOS_ReviewDialog::thanked(const ReviewGiftAnswer& gift) {
  if (gift.gold > 0) {
    GameScoreProxy::share()->flyScore(GameScoreProxy::ownScore(), gift.gold, true);
    PopDialog::say(kReceivedText);
  }
  destroy();
}

#include "rewards/service/IOS_ReviewDialog.h"

#include "app/bridge/JniSink.h"
#include "app/bridge/ShellCommands.h"
#include "core/saved/LocalDataHelper.h"
#include "core/texts/FileString.h"
#include "server/FishesManageServer.h"
#include "ui/PopDialog.h"
#include "ui/SocketSink.h"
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
    FishSpace::FishesManageServer::share(true)->UpdateServerScore(kGold, true);
    GameScoreProxy::share()->flyScore(GameScoreProxy::ownScore(), kGold, true);
    if (SocketSink::g_pSocketSink) SocketSink::g_pSocketSink->UpdateFreeFlag();
    PopDialog::createSimpleMsg(FileString::getStringByID(kReceivedText));
  }
  destroy();
}

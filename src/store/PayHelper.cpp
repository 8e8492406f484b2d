#include "store/PayHelper.h"

#include "core/Notices.h"
#include "core/ScriptWords.h"
#include "server/FishesManageServer.h"
#include "server/VipLevels.h"
#include "server/player/UserScoreHelper.h"

using FishSpace::FishesManageServer;

PayHelper* PayHelper::share() {
  static auto* helper = new PayHelper;
  return helper;
}

void PayHelper::registerWords() {
  // The server has the gold before any screen hears of it.
  ScriptWords::give("gold", [](const ScriptValues& values) {
    FishesManageServer::share(true)->UpdateServerScore(values.number(0), true);
    notice::PayAddScore.post(static_cast<int>(values.number(0)));
  });
  ScriptWords::give("vip", [](const ScriptValues& values) {
    UserScoreHelper::share()->getMeScore()->iPayMoneyTotal =
        VipLevels::moneyOf(static_cast<int>(values.number(0)));
    FishesManageServer::share(true)->UpdateServerScore(0, true);
    notice::PayAddScore.post(0);
  });
}

int64_t PayHelper::checkAndAddActive(int64_t) {
  return 0;
}

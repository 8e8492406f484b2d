#include "server/player/VipLevels.h"

#include "server/player/UserScoreHelper.h"

int VipLevels::own() {
  return levelOf(UserScoreHelper::share()->getMeScore()->iPayMoneyTotal);
}

// The gold that a player has at the card table before he has ever played.

#include "cardgame/rules/CardGameLogic.h"
#include "engine/base/Log.h"
#include "engine/files/KeyValueStore.h"

namespace KVCardGame {

bool CardGameLogic::isHaveData() const {
  if (engine::KeyValueStore::flag("HAVEDATA")) return true;
  engine::KeyValueStore::setFlag("HAVEDATA", true);
  return false;
}

bool CardGameLogic::initData() const {
  constexpr int kFirstGold = 1000;
  bool hasPlayed = isHaveData();
  if (!hasPlayed) engine::KeyValueStore::setNumber("TOTALGOLD", kFirstGold);
  engine::Log::info(hasPlayed ? "yes" : "no");
  return true;
}

}  // namespace KVCardGame

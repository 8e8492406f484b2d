// Nothing in the game calls this: it notes that somebody has played cards, and saves a first sum of gold for
// a new player. The card game is played for the player's real gold.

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

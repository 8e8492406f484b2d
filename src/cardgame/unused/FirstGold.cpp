// Nothing in the game calls this: it would mark that somebody has played cards, and lay gold of their own on
// the table for him. Cards are played for the gold that one has.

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

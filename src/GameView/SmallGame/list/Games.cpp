#include "GameView/SmallGame/list/Games.h"

#include <array>
#include <iterator>
#include <numeric>

#include "GameView/SmallGame/animals/AnimalGameLayer.h"
#include "GameView/SmallGame/car/SuperCarGameLayer.h"
#include "GameView/SmallGame/dice/GameMonsterView.h"
#include "GameView/SmallGame/fruit/MainGameLayer.h"
#include "GameView/SmallGame/list/SmallGameLayer.h"
#include "GameView/SmallGame/ox/GameOxHundredView.h"
#include "GameView/SmallGame/slots/SlotsGameLayer.h"
#include "cardgame/rooms/CardMainLayer.h"
#include "cardgame/rules/CardGameLogic.h"
#include "cardgame/table/CardGameLayer.h"
#include "core/ScriptWords.h"
#include "core/texts/Texts.h"
#include "progression/raffle/RaffleDialog.h"
#include "server/ServerConfig.h"
#include "server/player/UserScoreHelper.h"
#include "ui/PopDialog.h"

namespace {

using KVCardGame::CardGameLogic;
using KVSuperCarGame::SuperCarGameLayer;

template <class Page>
engine::Node* open() {
  return Page::create();
}

// With one room open the player sits down at once, if he has the gold for it; else he chooses a room.
engine::Node* openCardGame() {
  using namespace KVCardGame;
  int64_t gold = ownGold();
  const auto& rooms = ServerConfig::share()->getMiniGameCfg().Open_DDZ;
  if (std::accumulate(std::begin(rooms), std::end(rooms), 0) != 1) {
    CardMainLayer* entrance = CardMainLayer::create();
    entrance->SetMainTotalGold(gold);
    entrance->setTag(CardMainLayer::kTag);
    return entrance;
  }
  if (CardGameLogic::sharedCardGameLogic()->getLevel(gold) == 0) {
    PopDialog::say(text::kNeedsGold, {CardGameLogic::kRoomGold[0]});
    return nullptr;
  }
  CardGameLayer* table = CardGameLayer::create();
  table->SetTotalGold(gold);
  table->SetGoToRoom(true);
  table->setRoom(1);
  table->setTag(CardGameLayer::kTag);
  return table;
}

engine::Node* openRaffle() {
  RaffleDialog* raffle = RaffleDialog::create();
  raffle->SetUserScore(ownGold());
  return raffle;
}

constexpr std::array<MiniGame, CGlobalUnits::kMiniGames + 1> kGames = {{
    {},
    {30000, open<GameOxHundredView>},             // the hundred-player ox table
    {100000, open<GameMonsterView>},              // the monster's dice
    {10000, openRaffle},                          // the raffle wheel
    {50000, open<Fruit::MainGameLayer>},          // the fruit ring
    {CardGameLogic::kRoomGold[0], openCardGame},  // the card room
    {100000, open<SuperCarGameLayer>},            // the super car
    {0, nullptr},                                 // none: number 7 is free
    {100000, open<SlotsGameLayer>},               // the slot machine
    {100000, open<AnimalGameLayer>},              // the animal wheel
}};

}  // namespace

void registerMiniGameWords() {
  ScriptWords::open<SmallGameLayer>("SmallGameLayer");
  ScriptWords::open("MiniGame", [](const ScriptValues& values) -> engine::Node* {
    auto open = miniGame(static_cast<int>(values.number(0))).open;
    return open ? open() : nullptr;
  });
}

const MiniGame& miniGame(int id) {
  return kGames[id > 0 && id < static_cast<int>(kGames.size()) ? id : 0];
}

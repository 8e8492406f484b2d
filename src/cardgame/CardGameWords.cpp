#include "cardgame/CardGameWords.h"

#include "cardgame/rooms/CardMainLayer.h"
#include "cardgame/table/CardGameLayer.h"
#include "core/ScriptWords.h"
#include "server/player/UserScoreHelper.h"

using namespace KVCardGame;

void registerCardGameWords() {
  ScriptWords::open("CardMainLayer", [](const ScriptValues&) {
    CardMainLayer* page = CardMainLayer::create();
    page->SetMainTotalGold(ownGold());
    page->setZ(CardMainLayer::kZ);
    return page;
  });
  ScriptWords::open("CardGameLayer", [](const ScriptValues& values) {
    CardGameLayer* table = CardGameLayer::create();
    table->SetTotalGold(ownGold());
    table->SetGoToRoom(true);
    table->setZ(CardGameLayer::kZ);
    table->setRoom(static_cast<int>(values.number(0)));
    return table;
  });
}

#include "cardgame/CardGameWords.h"

#include "cardgame/rooms/CardMainLayer.h"
#include "cardgame/table/CardGameLayer.h"
#include "core/ScriptWords.h"
#include "server/FishesManageServer.h"

using namespace KVCardGame;

namespace {

int64_t gold() {
  return FishSpace::FishesManageServer::share(true)->getRealScore();
}

}  // namespace

void registerCardGameWords() {
  ScriptWords::open("CardMainLayer", [](const ScriptValues&) {
    CardMainLayer* page = CardMainLayer::create();
    page->SetMainTotalGold(gold());
    page->setZ(CardMainLayer::kZ);
    return page;
  });
  ScriptWords::open("CardGameLayer", [](const ScriptValues& values) {
    CardGameLayer* table = CardGameLayer::create();
    table->SetTotalGold(gold());
    table->SetGoToRoom(true);
    table->setZ(CardGameLayer::kZ);
    table->setRoom(static_cast<int>(values.number(0)));
    return table;
  });
}

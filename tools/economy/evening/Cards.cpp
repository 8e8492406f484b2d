#include "Pastime.h"
#include "cardgame/rules/CardGameLogic.h"
#include "cardgame/table/CardTable.h"

using KVCardGame::CardGameLogic;
using KVCardGame::CardTable;

namespace {

// Three hands of the landlord game a day, played as well as the others at the table do.
class Cards : public Pastime {
 public:
  using Pastime::Pastime;

  void inLobby() override {
    constexpr int kHands = 3;
    if (!isNewDay()) return;
    for (int i = 0; i < kHands && room() > 0; ++i) earn([this] { playHand(); });
  }

 private:
  // The largest room in which he risks little of his gold; 0 = none.
  int room() const {
    constexpr int kCaution = 10;
    int room = 3;
    while (room > 0 && CardGameLogic::kRoomGold[room - 1] * kCaution > life_.gold()) --room;
    return room;
  }
  void playHand() {
    CardTable table(room(), life_.gold());
    do {
      table.newHand();
      table.deal();
      table.startBidding();
      while (table.bidding() == CardTable::Bidding::GoesOn) table.computerBid();
    } while (table.bidding() == CardTable::Bidding::Redeal);
    table.chooseLandlord();
    table.giveBottomCards();
    table.startPlay();
    while (table.state() == CardTable::State::Playing) table.computerPlay();
    FishSpace::FishesManageServer::share(true)->UpdateServerScore(table.settle(), true);
  }
};

}  // namespace

Pastime* playCards(Life& life, double& earned) {
  return new Cards(life, earned);
}

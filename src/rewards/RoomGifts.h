#pragma once

#include "engine/scene/Node.h"
#include "server/CLobbyDataSink.h"

struct GoldFingerDue;
struct ScratchCardDue;
struct WishDragonAnswer;

// What comes to the player by surprise while he fishes: a scratch card, a wheel, the wish dragon, a red bag,
// the first points. Each room has one RoomGifts, which opens the dialogs over the sea.
class RoomGifts : public engine::Node, public CLobbyDataSink {
 public:
  static RoomGifts* create() { return engine::make<RoomGifts>(); }
  RoomGifts();

  // The player has caught the fish that leaves six red bags.
  void openRedBags();

  void leave() override;

 private:
  void showFirstPoints();
  void showCard(const ScratchCardDue& due);
  void showWheel(const GoldFingerDue&);
  void showDragon(const WishDragonAnswer& wish);
};

#pragma once

#include "GameView/SmallGame/ox/OxRound.h"
#include "engine/scene/Node.h"

namespace engine {
class ImageView;
}

// Five cards on the ox table. Four come face up, the last is turned when it matters; then the three cards
// that make the ox rise, and the other two are the points.
class OxHand : public engine::Node {
 public:
  static constexpr float kDealTime = 2.8f;  // s until the fifth card lies there

  static OxHand* create() { return engine::make<OxHand>(); }

  // The cards fly in from that point of the screen, one every half second.
  void deal(const OxResult::Hand& cards, engine::Vec2 from, float delay);
  void turnLast();
  void raiseOx();
  void clear();

 private:
  static constexpr int kCards = 5;

  void land(engine::Node* card);
  void showLast();
  engine::ImageView* card(int index) const;

  OxResult::Hand cards_{};
};

#pragma once

#include <string>

#include "GameView/SmallGame/ox/OxRound.h"
#include "engine/scene/Node.h"

namespace engine {
class ImageView;
}

// Five cards of the ox games. They are dealt face down; four turn over at once, the last one with turnLast().
// Then raiseOx() lifts the three cards that make the ox, and the other two are the points.
class OxHand : public engine::Node {
 public:
  // How a game lays its cards.
  struct Look {
    const char* size;  // the letter at the end of the faces' names
    const char* back;
    float backScale;  // at which the back is as large as the faces
    float step;       // from card to card
    float rise;       // how far the cards that make the ox are lifted
    float pace;       // s from card to card
    float flight;     // s
    int sound;        // of a card
  };
  static constexpr Look kOnTheTable = {"M", "Card_BEI_B.png", 0.85f, 34, 13, 0.5f, 0.135f, 213};
  static constexpr Look kLarge = {"L", "Card_BEI_L.png", 1, 150, 34, 0.2f, 0.4f, 301};

  static OxHand* create(const Look& look) { return new OxHand(look); }

  // What the player calls it: "Ox 7".
  static std::string nameOf(const OxResult::Hand& hand);

  // The cards fly in from that point of the screen, one after the other.
  void deal(const OxResult::Hand& cards, engine::Vec2 from, float delay);
  void turnLast();
  void raiseOx();
  void clear();

 private:
  static constexpr int kCards = 5;

  explicit OxHand(const Look& look) : look_(look) {}
  void land(engine::Node* card);
  void turn(engine::Node* card);
  void showFace(engine::Node* card);

  const Look look_;
  OxResult::Hand cards_{};
};

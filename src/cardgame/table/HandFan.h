#pragma once

#include <vector>

#include "cardgame/rules/Cards.h"
#include "engine/scene/Sprite.h"

namespace KVCardGame {

// The user's cards, spread out before him. He taps a card to raise it or to put it back, or draws his finger
// over many: then what can be played together rises.
class HandFan : public engine::Node {
 public:
  static HandFan* create() { return engine::make<HandFan>(); }

  // Lays out a hand, given from the highest card down. Cards that were there before close up, or make room.
  void lay(const CARDLIST& hand, const CARDLIST& raised = {});
  // Raises these cards, and lowers all others.
  void raise(const CARDLIST& cards);
  CARDLIST raised() const;

  // A finger, in the fan's own space. press() returns whether it is on a card, lift() whether it touched one.
  bool press(engine::Vec2 point);
  void swipe(engine::Vec2 from, engine::Vec2 to);
  bool lift();

 private:
  struct Card {
    int id;
    engine::Ref<engine::Sprite> picture;
    bool up = false;
    bool marked = false;
  };

  engine::Vec2 place(size_t number) const;
  Card* cardUnder(engine::Vec2 point);
  void move(float seconds);
  void mark(Card& card, bool marked);

  std::vector<Card> cards_;
};

}  // namespace KVCardGame

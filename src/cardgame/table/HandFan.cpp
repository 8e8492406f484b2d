#include "cardgame/table/HandFan.h"

#include <algorithm>
#include <cmath>

#include "cardgame/rules/CardGameLogic.h"
#include "engine/action/Action.h"

using namespace engine;

namespace KVCardGame {
namespace {

constexpr float kStep = 45;  // from card to card
constexpr float kMiddle = kDesignWidth / 2;
constexpr float kFirst = 200;  // further left stands the player
constexpr float kDown = 131.5f;
constexpr float kUp = 161.5f;
constexpr float kMoveTime = 0.1f;   // s, up or down
constexpr float kCloseTime = 0.2f;  // s, until the hand has closed up
constexpr int kMove = 1;            // tag of the action
constexpr Color kMarkedColor = {140, 150, 175};

const CardGameLogic& rules = *CardGameLogic::sharedCardGameLogic();

bool has(const CARDLIST& cards, int id) {
  return std::find(cards.begin(), cards.end(), id) != cards.end();
}

}  // namespace

Vec2 HandFan::place(size_t number) const {
  float first = std::max(kFirst, kMiddle - kStep * (static_cast<float>(cards_.size()) - 1) / 2);
  return {first + kStep * static_cast<float>(number), cards_[number].up ? kUp : kDown};
}

void HandFan::lay(const CARDLIST& hand, const CARDLIST& raised) {
  std::vector<Card> old = std::move(cards_);
  cards_.clear();
  for (int id : hand) {
    auto held = std::find_if(old.begin(), old.end(), [id](const Card& card) { return card.id == id; });
    cards_.push_back({id, held != old.end() ? held->picture : Ref<Sprite>()});
    cards_.back().up = has(raised, id);
  }
  for (const Card& card : old) {
    if (!has(hand, card.id)) remove(card.picture.get());
  }
  for (size_t i = 0; i < cards_.size(); ++i) {
    Card& card = cards_[i];
    if (!card.picture) {
      card.picture = Sprite::create(rules.getSmallCardName(card.id));
      card.picture->setPosition(place(i));
      add(card.picture.get());
    }
    card.picture->setZ(static_cast<int>(i));
    card.picture->setColor({255, 255, 255});
  }
  move(kCloseTime);
}

void HandFan::raise(const CARDLIST& cards) {
  for (Card& card : cards_) {
    card.up = has(cards, card.id);
    mark(card, false);
  }
  move(kMoveTime);
}

CARDLIST HandFan::raised() const {
  CARDLIST up;
  for (const Card& card : cards_) {
    if (card.up) up.push_back(card.id);
  }
  return up;
}

void HandFan::move(float seconds) {
  for (size_t i = 0; i < cards_.size(); ++i) {
    Sprite* picture = cards_[i].picture.get();
    picture->stopAction(kMove);
    if (picture->position() == place(i)) continue;
    picture->run(easeSineOut(moveTo(seconds, place(i))))->setTag(kMove);
  }
}

void HandFan::mark(Card& card, bool marked) {
  card.marked = marked;
  card.picture->setColor(marked ? kMarkedColor : Color{255, 255, 255});
}

// The topmost card there: each lies over the one before it.
HandFan::Card* HandFan::cardUnder(Vec2 point) {
  for (size_t i = cards_.size(); i-- > 0;) {
    Size half = cards_[i].picture->size();
    Vec2 off = point - place(i);
    if (std::abs(off.x) <= half.width / 2 && std::abs(off.y) <= half.height / 2) return &cards_[i];
  }
  return nullptr;
}

bool HandFan::press(Vec2 point) {
  Card* card = cardUnder(point);
  if (card) mark(*card, true);
  return card;
}

// A fast finger is seen at a few points only; no card between them is left out.
void HandFan::swipe(Vec2 from, Vec2 to) {
  constexpr float kFinest = 15;
  Vec2 way = to - from;
  int steps = 1 + static_cast<int>(std::hypot(way.x, way.y) / kFinest);
  for (int i = 1; i <= steps; ++i) {
    press(from + way * (static_cast<float>(i) / static_cast<float>(steps)));
  }
}

bool HandFan::lift() {
  CARDLIST risen;
  bool any = false;
  for (const Card& card : cards_) {
    any |= card.marked;
    if (card.marked && !card.up) risen.push_back(card.id);
  }
  CARDGROUPS line = rules.PromptSelectLineCard(risen);
  if (line.bFound()) risen = line.pCards();
  for (Card& card : cards_) {
    if (card.marked) card.up = !card.up && has(risen, card.id);
    mark(card, false);
  }
  move(kMoveTime);
  return any;
}

}  // namespace KVCardGame

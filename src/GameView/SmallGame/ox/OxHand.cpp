#include "GameView/SmallGame/ox/OxHand.h"

#include <algorithm>

#include "core/SoundHelper.h"
#include "engine/action/Action.h"
#include "engine/ui/ImageView.h"
#include "server/payout/CGameLogic.h"

using namespace engine;

namespace {

constexpr int kCardSound = 213;
constexpr float kPace = 0.5f;  // s from card to card
constexpr float kFlight = 0.135f;
constexpr float kTurn = 0.1f;
constexpr float kStep = 34;  // from card to card
constexpr float kRise = 13;
constexpr float kBackScale = 0.85f;  // the back is drawn larger than the faces
constexpr const char* kBack = "Card_BEI_B.png";

std::string face(uint8_t card) {
  constexpr const char* kRanks[] = {"", "A", "2", "3", "4", "5", "6", "7", "8", "9", "10", "J", "Q", "K"};
  return "Card_" + std::to_string(card >> 4) + "_" + kRanks[std::min(card & 15, 13)] + "_M.png";
}

}  // namespace

void OxHand::deal(const OxResult::Hand& cards, Vec2 from, float delay) {
  clear();
  cards_ = cards;
  for (int i = 0; i < kCards; ++i) {
    ImageView* card = ImageView::create(kBack);
    card->setPosition(toLocal(from));
    card->setScale(0.3f);
    card->setVisible(false);
    add(card, i, i);
    card->run(
        sequence({engine::delay(delay + static_cast<float>(i) * kPace), show(),
                  spawn({moveTo(kFlight, {static_cast<float>(i) * kStep, 0}), scaleTo(kFlight, kBackScale)}),
                  call({this, &OxHand::land})}));
  }
}

void OxHand::land(Node* node) {
  SoundHelper::sharedEngine()->playEffect(kCardSound);
  if (node->tag() == kCards - 1) return;
  card(node->tag())->setPicture(face(cards_[node->tag()]));
  node->setScale(1);
}

void OxHand::turnLast() {
  Node* last = child(kCards - 1);
  if (!last) return;
  SoundHelper::sharedEngine()->playEffect(kCardSound);
  last->run(
      sequence({scaleTo(kTurn, 0.01f, kBackScale), call({this, &OxHand::showLast}), scaleTo(kTurn, 1)}));
}

void OxHand::showLast() {
  card(kCards - 1)->setPicture(face(cards_[kCards - 1]));
}

void OxHand::raiseOx() {
  constexpr int kOxCards = 3;
  OxResult::Hand sorted = cards_;
  if (!CGameLogic().GetOxCard(sorted.data(), kCards)) return;
  for (int i = 0; i < kCards; ++i) {
    bool inOx = std::find(sorted.begin(), sorted.begin() + kOxCards, cards_[i]) != sorted.begin() + kOxCards;
    if (inOx && child(i)) child(i)->run(easeBackOut(moveBy(0.25f, {0, kRise})));
  }
}

void OxHand::clear() {
  removeAll();
}

ImageView* OxHand::card(int index) const {
  return static_cast<ImageView*>(child(index));
}

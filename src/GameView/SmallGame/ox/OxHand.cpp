#include "GameView/SmallGame/ox/OxHand.h"

#include <algorithm>

#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "engine/action/Action.h"
#include "engine/ui/ImageView.h"
#include "server/payout/CGameLogic.h"

using namespace engine;

namespace {

constexpr float kTurn = 0.1f;

enum Text : int { kNoOxText = 1661, kOxText, kDoubleOxText, kFacesText, kStraightText };

}  // namespace

std::string OxHand::nameOf(const OxResult::Hand& hand) {
  constexpr int kOxOx = 10;
  const CGameLogic rules;
  int type = rules.GetCardType(hand.data(), kCards);
  if (type > kOxOx) return FileString::getStringByID(kFacesText);
  if (rules.IsOrderOxCard(hand.data(), kCards)) return FileString::getStringByID(kStraightText);
  if (type == kOxOx) return FileString::getStringByID(kDoubleOxText);
  return type == 0 ? FileString::getStringByID(kNoOxText) : FileString::getStringByID(kOxText, {type});
}

void OxHand::deal(const OxResult::Hand& cards, Vec2 from, float delay) {
  clear();
  cards_ = cards;
  for (int i = 0; i < kCards; ++i) {
    ImageView* card = ImageView::create(look_.back);
    card->setPosition(toLocal(from));
    card->setScale(0.3f * look_.backScale);
    card->setVisible(false);
    add(card, i, i);
    card->run(sequence({engine::delay(delay + static_cast<float>(i) * look_.pace), show(),
                        easeOut(spawn({moveTo(look_.flight, {static_cast<float>(i) * look_.step, 0}),
                                       scaleTo(look_.flight, look_.backScale)}),
                                2),
                        call({this, &OxHand::land})}));
  }
}

void OxHand::land(Node* card) {
  if (card->tag() == kCards - 1) {
    SoundHelper::sharedEngine()->playEffect(look_.sound);
  } else {
    turn(card);
  }
}

void OxHand::turnLast() {
  if (Node* last = child(kCards - 1)) turn(last);
}

void OxHand::turn(Node* card) {
  SoundHelper::sharedEngine()->playEffect(look_.sound);
  card->run(
      sequence({scaleTo(kTurn, 0.01f, look_.backScale), call({this, &OxHand::showFace}), scaleTo(kTurn, 1)}));
}

void OxHand::showFace(Node* card) {
  constexpr const char* kRanks[] = {"", "A", "2", "3", "4", "5", "6", "7", "8", "9", "10", "J", "Q", "K"};
  uint8_t face = cards_[card->tag()];
  static_cast<ImageView*>(card)->setPicture("Card_" + std::to_string(face >> 4) + "_" +
                                            kRanks[std::min(face & 15, 13)] + "_" + look_.size + ".png");
}

void OxHand::raiseOx() {
  constexpr int kOxCards = 3;
  OxResult::Hand sorted = cards_;
  if (!CGameLogic().GetOxCard(sorted.data(), kCards)) return;
  for (int i = 0; i < kCards; ++i) {
    bool inOx = std::find(sorted.begin(), sorted.begin() + kOxCards, cards_[i]) != sorted.begin() + kOxCards;
    if (inOx && child(i)) child(i)->run(easeBackOut(moveBy(0.25f, {0, look_.rise})));
  }
}

void OxHand::clear() {
  removeAll();
}

#include "cardgame/table/SeatView.h"

#include <algorithm>

#include "cardgame/rules/CardGameLogic.h"
#include "cardgame/table/CardTable.h"
#include "engine/action/Action.h"
#include "engine/scene/Sprite.h"
#include "ui/Widgets.h"

using namespace engine;

namespace KVCardGame {
namespace {

// The user, to his right, to his left.
constexpr const char* kNames[] = {"User", "Right", "Left"};
constexpr Vec2 kFigurePlaces[] = {{90, 125}, {1016, 400}, {120, 400}};
constexpr Vec2 kHandPlaces[] = {{568, 180}, {980, 390}, {156, 390}};  // from where cards are thrown
constexpr Vec2 kAlertPlaces[] = {{}, {863, 345}, {273, 345}};
constexpr float kFigureScale = 0.85f;
constexpr float kThrowTime = 0.15f;  // s

enum Z { kFigure = 1, kCards, kAlert = 4 };

const CardGameLogic& rules = *CardGameLogic::sharedCardGameLogic();

}  // namespace

void SeatView::takePlace(Widget* table, int seat) {
  seat_ = seat;
  table_ = table;
  cards_ = Node::create();
  table->add(cards_.get(), kCards);
}

Widget* SeatView::get(const std::string& name) const {
  std::string own = name;
  return table_->get(own.replace(own.find("{}"), 2, kNames[seat_]));
}

void SeatView::changePersonAnimate(PERSONSTATE state, bool female, bool landlord) {
  CardGameTool* tool = CardGameTool::sharedCardGameTool();
  std::string movement = tool->personMovement(state, female, landlord);
  if (figure_ && figure_->movement() == movement) return;
  clearFigure();
  figure_ = tool->armatureFlash("doudizhudz", movement);
  figure_->setPosition(kFigurePlaces[seat_]);
  figure_->setScale(seat_ == CardTable::kRight ? -kFigureScale : kFigureScale, kFigureScale);
  table_->add(figure_.get(), kFigure);
  showName(true);
}

void SeatView::clearFigure() {
  if (figure_) figure_->removeFromParent();
  figure_ = nullptr;
  showName(false);
}

void SeatView::showName(bool shown) const {
  if (seat_ != CardTable::kUser) get("Image_Name_{}")->setVisible(shown);
}

void SeatView::showMark(bool landlord) const {
  get("Image_Mark_{}")->setVisible(landlord);
}

void SeatView::sayReady() const {
  get("Image_{}_allReady")->setVisible(true);
}

void SeatView::sayBid(const std::string& bid) const {
  get("Image_Call_{}")->setVisible(true);
  write(get("Label_Call_{}"), bid);
}

void SeatView::sayPass() const {
  clearPreCardMsg();
  get("Image_NoPlay_{}")->setVisible(true);
}

void SeatView::hush() const {
  for (const char* bubble : {"Image_{}_allReady", "Image_Call_{}", "Image_NoPlay_{}"}) {
    get(bubble)->setVisible(false);
  }
}

void SeatView::showClock(int seconds) const {
  get("Image_Clock_{}")->setVisible(true);
  write(get("AtlasLabel_Clock_{}"), seconds);
}

void SeatView::hurryClock() const {
  get("Image_Clock_{}")->run(sequence({scaleTo(0.08f, 1.2f), scaleTo(0.2f, 1)}));
}

void SeatView::hideClock() const {
  get("Image_Clock_{}")->setVisible(false);
}

void SeatView::layCards(const CARDLIST& cards) const {
  constexpr float kStep = 30;
  clearPreCardMsg();
  float width = kStep * static_cast<float>(cards.size());
  // The user's cards lie in the middle, the others' begin or end at their seat.
  float x = seat_ == CardTable::kUser   ? (kDesignWidth - width + kStep) / 2
            : seat_ == CardTable::kLeft ? 230
                                        : 940 - width;
  float y = seat_ == CardTable::kUser ? 300 : 450;
  for (int id : cards) {
    Sprite* card = Sprite::create(rules.getMiddleCardName(id));
    card->setPosition(kHandPlaces[seat_]);
    card->run(easeSineOut(moveTo(kThrowTime, {x, y})));
    cards_->add(card);
    x += kStep;
  }
}

// Lays the cards in two rows at the edge of the screen.
void SeatView::showRemainCards(const CARDLIST& cards) const {
  constexpr int kRow = 10;
  constexpr float kStep = 15;
  constexpr float kEdge = 44;
  clearPreCardMsg();
  int count = static_cast<int>(cards.size());
  float first = seat_ == CardTable::kLeft
                    ? kEdge
                    : kDesignWidth - kEdge - kStep * static_cast<float>(std::min(count, kRow) - 1);
  for (int i = 0; i < count; ++i) {
    Sprite* card = Sprite::create(rules.getBigCardName(cards[i]));
    card->setScale(0.5f);
    card->setPosition({first + kStep * static_cast<float>(i % kRow), i < kRow ? 530.f : 490.f});
    cards_->add(card);
  }
}

void SeatView::clearPreCardMsg() const {
  cards_->removeAll();
  get("Image_NoPlay_{}")->setVisible(false);
}

void SeatView::showCount(int64_t cards) const {
  get("Image_Card_Remain_{}")->setVisible(true);
  write(get("AtlasLabel_RemainNum_{}"), cards);
}

void SeatView::hideCount() const {
  get("Image_Card_Remain_{}")->setVisible(false);
}

void SeatView::showAlertAnimate() {
  clearAlert();
  alert_ = CardGameTool::sharedCardGameTool()->armatureFlash("ddz", "Animation6");
  alert_->setPosition(kAlertPlaces[seat_]);
  alert_->setScale(0.5f);
  table_->add(alert_.get(), kAlert);
}

void SeatView::clearAlert() {
  if (alert_) alert_->removeFromParent();
  alert_ = nullptr;
}

}  // namespace KVCardGame

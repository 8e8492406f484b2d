#include "rewards/scratchcard/ScratchDialog.h"

#include "engine/action/Action.h"
#include "engine/base/Scheduler.h"
#include "rewards/prizes/GetSeaPrizeLayer.h"
#include "rewards/scratchcard/ScratchHelper.h"
#include "server/player/Debts.h"
#include "ui/DialogWords.h"
#include "ui/OpenOver.h"
#include "ui/PopDialog.h"

using namespace engine;

namespace {

constexpr const char* kDebt = "ScratchCard";
constexpr int kDebtText = 1500;
constexpr int kNoPrizeText = 1501;

constexpr float kFinger = 52;               // points that one stroke is wide
constexpr int kMostCovered = 42420;         // of 60600 points: then the prize can be seen
constexpr int kMostCoveredNothing = 48480;  // a card without a prize is over sooner

}  // namespace

void ScratchDialog::registerWords() {
  DialogWords::open("ScratchDialog", &ScratchDialog::SetPrize);
  ScriptWords::give("card", [](const ScriptValues&) { ScratchHelper::share()->offer(); });
}

void ScratchDialog::SetPrize(int gold) {
  prize_ = gold;
  Debts::owe(kDebt, gold, kDebtText);
  if (root()) showPrize();
}

void ScratchDialog::fill() {
  showButton(get("Btn_Close"), false);
  showPrize();
  UpdateInfo();
}

void ScratchDialog::leave() {
  // If the room closes before the card is scratched, the prize is paid all the same.
  if (!isRevealed_) Debts::pay(kDebt);
  isRevealed_ = true;
  Dialog::leave();
}

void ScratchDialog::showPrize() {
  write(get("AtlasLabel_4"), prize_);
  get("AtlasLabel_4")->setVisible(prize_ > 0);
  get("Image_3")->setVisible(prize_ > 0);
  get("Label_Nothing")->setVisible(prize_ <= 0);
}

void ScratchDialog::UpdateInfo() {
  Sprite* cover = Sprite::create("ScratchDialog3.png");
  cover->setPosition({cover->size().width / 2, cover->size().height / 2});
  Canvas* silver = Canvas::create(cover->size().width, cover->size().height);
  silver->clear();
  silver->paint(cover);
  get("Panel_Silver")->add(silver, 10);
  silver_ = silver;
  finger_ = Drawing::create();
  finger_->setBlend(Blend::CutOut);
}

bool ScratchDialog::touchBegan(const Touch& touch) {
  rub(touch.position, touch.position);
  return true;
}

void ScratchDialog::touchMoved(const Touch& touch) {
  rub(touch.previous, touch.position);
}

void ScratchDialog::rub(Vec2 from, Vec2 to) {
  if (!silver_) return;
  Vec2 corner = silver_->anchorPoint();
  Vec2 start = get("Panel_Silver")->toLocal(from) + corner;
  Vec2 end = get("Panel_Silver")->toLocal(to) + corner;
  finger_->clear();
  finger_->line(start, end, kFinger, {255, 255, 255});
  finger_->dot(start, kFinger / 2, {255, 255, 255});
  finger_->dot(end, kFinger / 2, {255, 255, 255});
  silver_->paint(finger_.get());
}

void ScratchDialog::touchEnded(const Touch&) {
  if (!isRevealed_ && silver_ && covered() < (prize_ > 0 ? kMostCovered : kMostCoveredNothing)) reveal();
}

int ScratchDialog::covered() const {
  Image image = silver_->pixels();
  int count = 0;
  for (size_t alpha = 3; alpha < image.pixels.size(); alpha += 4) count += image.pixels[alpha] != 0;
  return count;
}

void ScratchDialog::reveal() {
  constexpr float kReadingTime = 4;  // s
  isRevealed_ = true;
  showButton(get("Btn_Close"), true);
  silver_->run(engine::fadeOut(0.4f));
  if (prize_ <= 0) {
    PopDialog::say(kNoPrizeText);
    return Scheduler::once({this, &ScratchDialog::closeByItself}, kReadingTime);
  }
  Debts::pay(kDebt, false);
  GetSeaPrizeLayer* won = GetSeaPrizeLayer::create();
  won->SetSeaPrizeInfo({{kLastGoldPrize, prize_}});
  won->SetScratchDialog(this);
  openOver(this, won);
}

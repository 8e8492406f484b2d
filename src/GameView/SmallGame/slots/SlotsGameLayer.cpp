#include "GameView/SmallGame/slots/SlotsGameLayer.h"

#include <iterator>

#include "GameView/SmallGame/slots/Reel.h"
#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "engine/action/Action.h"
#include "engine/animation/Armature.h"
#include "engine/ui/Widgets.h"
#include "ui/PopDialog.h"

using namespace engine;

namespace {

constexpr int kMusic = 2200;
constexpr int kStatistics = 312;
constexpr int kBets[] = {1000, 10000, 100000};

constexpr int kNoBetText = 569;
constexpr int kTooLittleGoldText = 571;
constexpr int kKeepText = 1717;
constexpr int kStopText = 1718;

enum Sound : int { kLever = 2201, kReelsRun, kWon, kReelsStop, kLost };

constexpr float kFirstReel = 2.5f;  // s; each further one runs a second longer
constexpr int kFirstTurns = 7;
constexpr float kPause = 0.5f;  // before the result
constexpr float kResultTime = 2;

}  // namespace

SlotsGameLayer::SlotsGameLayer() : CasinoPage("Slots.json", kMusic, kStatistics) {
  on("Btn_Bet_{}", &SlotsGameLayer::chooseBet);
  on("Btn_Auto", &SlotsGameLayer::toggleAuto);
  on("Btn_Start", &SlotsGameLayer::pull);
  on("Btn_Help", &SlotsGameLayer::showHelp);
  on("Img_Info", &SlotsGameLayer::showHelp);
  on("Btn_Exit", &SlotsGameLayer::pressExit);
  on("Btn_Store", &SlotsGameLayer::visitStore);
  on("Btn_Add", &SlotsGameLayer::visitStore);
}

void SlotsGameLayer::fill() {
  CasinoPage::fill();
  for (int i = 0; i < SlotsGameLogic::kReels; ++i) {
    Widget* window = get("Img_Bg_{}", i);
    reels_[i] = Reel::create();
    reels_[i]->setPosition({window->size().width / 2, window->size().height / 2});
    window->add(reels_[i]);
  }
  showPlayer(get("Img_Head"), get("Label_Name"));
  showGoldIn(get<DigitText>("AtlasLabel_Score"));
  write(get("AtlasLabel_Jackpot"), rules_->getLibraryScore(2));
  updateBetBtn();
}

// Whoever leaves takes along what he has won.
void SlotsGameLayer::leave() {
  rules_->till().payAll();
  CasinoPage::leave();
}

void SlotsGameLayer::chooseBet(int index) {
  if (spinning_) return;
  if (gold() <= kBets[index]) {
    PopDialog::createSimpleMsg(FileString::getStringByID(kTooLittleGoldText));
    return;
  }
  bet_ = index;
  updateBetBtn();
}

void SlotsGameLayer::updateBetBtn() {
  for (int i = 0; i < static_cast<int>(std::size(kBets)); ++i) get("Img_Chosen_{}", i)->setVisible(i == bet_);
  write(get("Btn_Auto"), FileString::getStringByID(keepsBet_ ? kStopText : kKeepText));
}

// The bet stays chosen for the next spin.
void SlotsGameLayer::toggleAuto() {
  if (bet_ < 0) return void(PopDialog::createSimpleMsg(FileString::getStringByID(kNoBetText)));
  keepsBet_ = !keepsBet_;
  updateBetBtn();
}

void SlotsGameLayer::pull(Widget* lever, TouchEvent event) {
  if (event == TouchEvent::Moved || spinning_) return;
  lever->setScale(1, event == TouchEvent::Began ? -1 : 1);
  if (event != TouchEvent::Ended) return;
  if (bet_ < 0) return void(PopDialog::createSimpleMsg(FileString::getStringByID(kNoBetText)));
  startGame();
}

void SlotsGameLayer::startGame() {
  spinning_ = true;
  spin_ = rules_->play(kBets[bet_]);
  showGold();
  SoundHelper::sharedEngine()->playEffect(kLever);
  SoundHelper::sharedEngine()->playEffect(kReelsRun);
  float seconds = kFirstReel;
  for (int i = 0; i < SlotsGameLogic::kReels; ++i, seconds += 1)
    reels_[i]->spin(spin_.stops[i], kFirstTurns + i, seconds);
  run(sequence({delay(seconds - 1), call({this, &SlotsGameLayer::reelsStopped}), delay(kPause),
                call({this, &SlotsGameLayer::showAni}), delay(kResultTime),
                call({this, &SlotsGameLayer::showAniOver})}));
}

void SlotsGameLayer::reelsStopped() {
  SoundHelper::sharedEngine()->playEffect(kReelsStop);
}

void SlotsGameLayer::showAni() {
  bool won = spin_.win > 0;
  SoundHelper::sharedEngine()->playEffect(won ? kWon : kLost);
  write(get("AtlasLabel_Win"), won ? std::to_string(spin_.win) : "");
  if (!won) return;
  Armature* feast = Armature::create("luckjiesuantexiao");
  feast->setPosition(get("Panel_Icon_Bg")->toScreen({0, 0}) + Vec2{260, 170});
  feast->play("Animation1");
  feast->run(sequence({delay(kResultTime), removeSelf()}));
  add(feast, 10);
  celebrate(spin_.win, kBets[bet_]);
}

void SlotsGameLayer::showAniOver() {
  won_ += rules_->till().payAll();
  spinning_ = false;
  showGold();
  write(get("AtlasLabel_Win"), "");
  write(get("AtlasLabel_WinScore"), won_);
  write(get("AtlasLabel_Jackpot"), rules_->getLibraryScore(2));
  if (keepsBet_ && gold() < kBets[bet_]) {
    PopDialog::createSimpleMsg(FileString::getStringByID(kTooLittleGoldText));
    keepsBet_ = false;
  }
  if (!keepsBet_) bet_ = -1;
  updateBetBtn();
}

void SlotsGameLayer::showHelp() {
  Widget* help = get("Img_Info");
  help->setVisible(!help->isVisible());
  help->setTouchable(help->isVisible());
}

void SlotsGameLayer::pressExit() {
  if (mayLeave()) destroy();
}

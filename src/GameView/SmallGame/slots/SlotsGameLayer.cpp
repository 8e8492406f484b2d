#include "GameView/SmallGame/slots/SlotsGameLayer.h"

#include <iterator>

#include "GameView/SmallGame/slots/Reel.h"
#include "core/SoundHelper.h"
#include "core/texts/Texts.h"
#include "engine/action/Action.h"
#include "engine/animation/Armature.h"
#include "engine/ui/Widgets.h"
#include "progression/profile/UserInfoHelper.h"
#include "progression/profile/UserInfoLayer.h"
#include "ui/PopDialog.h"

using namespace engine;

namespace {

constexpr int kMusic = 2200;
constexpr int kBets[] = {1000, 10000, 100000};

constexpr int kJackpotText = 1772;

enum Sound : int { kLever = 2201, kReelsRun, kWon, kReelsStop, kLost };

constexpr float kFirstReel = 2.5f;  // s; each further one runs a second longer
constexpr int kFirstTurns = 7;
constexpr float kPause = 0.5f;  // before the result
constexpr float kResultTime = 2;

constexpr Vec2 kBelowRow = {568, 180};  // where a win is celebrated: the signs stay in sight
constexpr Vec2 kMiddle = {568, 340};

}  // namespace

SlotsGameLayer::SlotsGameLayer() : CasinoPage("Slots.json", kMusic, SlotsGameLogic::kStatistics) {
  on("Btn_Bet_{}", &SlotsGameLayer::chooseBet);
  on("Btn_Auto", &SlotsGameLayer::toggleAuto);
  on("Btn_Start", &SlotsGameLayer::pull);
  on("Btn_Help", &SlotsGameLayer::showHelp);
  on("Img_Info", &SlotsGameLayer::showHelp);
  on("Btn_UserInfo", &SlotsGameLayer::openProfile);
  on("Btn_Exit", &SlotsGameLayer::goBack);
  on("Btn_Store", &SlotsGameLayer::visitStore);
  on("Btn_Add", &SlotsGameLayer::visitStore);
  notice::ChangeUserInfo.listen({this, &SlotsGameLayer::updateUserInfo});
}

void SlotsGameLayer::fill() {
  CasinoPage::fill();
  for (int i = 0; i < SlotsGameLogic::kReels; ++i) {
    Widget* window = get("Img_Bg_{}", i);
    reels_[i] = Reel::create();
    reels_[i]->setPosition({window->size().width / 2, window->size().height / 2});
    window->add(reels_[i]);
  }
  updateUserInfo();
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
    PopDialog::say(text::kTooLittleGold);
    return;
  }
  bet_ = index;
  updateBetBtn();
}

void SlotsGameLayer::updateBetBtn() {
  for (int i = 0; i < static_cast<int>(std::size(kBets)); ++i) get("Img_Chosen_{}", i)->setVisible(i == bet_);
  get("Img_Kept")->setVisible(keepsBet_);
  // Wins that the chosen bet can't bring are dimmed.
  for (int type = 0; type < SlotsGameLogic::kNothing; ++type) {
    bool canWin = bet_ < 0 || rules_->canWin(type, kBets[bet_]);
    get("Label_Pays_{}", type)->setOpacity(canWin ? 255 : 90);
  }
}

// The bet stays chosen for the next spin.
void SlotsGameLayer::toggleAuto() {
  if (bet_ < 0) return PopDialog::say(text::kBetFirst);
  keepsBet_ = !keepsBet_;
  Touches::endQuickTaps();  // a second tap would undo it
  updateBetBtn();
}

void SlotsGameLayer::pull(Widget* lever, TouchEvent event) {
  if (event == TouchEvent::Moved || spinning_) return;
  lever->setScale(1, event == TouchEvent::Began ? -1 : 1);
  if (event != TouchEvent::Ended) return;
  if (bet_ < 0) return PopDialog::say(text::kBetFirst);
  startGame();
}

void SlotsGameLayer::setSpinning(bool spinning) {
  spinning_ = spinning;
  for (int i = 0; i < static_cast<int>(std::size(kBets)); ++i) get("Btn_Bet_{}", i)->setBright(!spinning);
}

void SlotsGameLayer::startGame() {
  setSpinning(true);
  spin_ = rules_->play(kBets[bet_]);
  showGold();
  SoundHelper::sharedEngine()->playEffect(kLever);
  SoundHelper::sharedEngine()->playEffect(kReelsRun);
  float seconds = kFirstReel;
  for (int i = 0; i < SlotsGameLogic::kReels; ++i, seconds += 1)
    reels_[i]->spin(spin_.stops[i], kFirstTurns + i, seconds);
  run(sequence(
      {delay(kFirstReel - 1),
       repeat(sequence({delay(1), call({this, &SlotsGameLayer::reelStopped})}), SlotsGameLogic::kReels),
       delay(kPause), call({this, &SlotsGameLayer::showAni})}));
}

void SlotsGameLayer::reelStopped() {
  SoundHelper::sharedEngine()->playEffect(kReelsStop);
}

void SlotsGameLayer::showAni() {
  float seconds = kResultTime;
  if (spin_.win > 0) {
    SoundHelper::sharedEngine()->playEffect(kWon);
    cheerSigns();
    bool jackpot = spin_.type < SlotsGameLogic::kJackpotTypes;
    seconds = celebrate(spin_.win, kBets[bet_], kBelowRow, jackpot ? kJackpotText : 0);
  } else {
    SoundHelper::sharedEngine()->playEffect(kLost);
    Armature* shell = Armature::create("jiesuanshibai");
    shell->setPosition(kMiddle);
    shell->play("Animation1");
    shell->run(sequence({delay(kResultTime), removeSelf()}));
    add(shell, 1);
  }
  run(sequence({delay(seconds), call({this, &SlotsGameLayer::showAniOver})}));
}

void SlotsGameLayer::cheerSigns() {
  get("Img_Paid_{}", spin_.type)->setVisible(true);
  bool all = spin_.type < SlotsGameLogic::kSigns;
  for (int i = 0; i < SlotsGameLogic::kReels; ++i) {
    if (all || spin_.stops[i] == SlotsGameLogic::kSmallWinSign) reels_[i]->cheer();
  }
}

void SlotsGameLayer::showAniOver() {
  won_ += rules_->till().payAll();
  setSpinning(false);
  showGold();
  if (spin_.win > 0) get("Img_Paid_{}", spin_.type)->setVisible(false);
  write(get("AtlasLabel_WinScore"), won_);
  write(get("AtlasLabel_Jackpot"), rules_->getLibraryScore(2));
  if (keepsBet_ && gold() < kBets[bet_]) {
    PopDialog::say(text::kTooLittleGold);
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

void SlotsGameLayer::updateUserInfo() {
  showPlayer(get("Img_Head"), get("Label_Name"));
}

void SlotsGameLayer::openProfile() {
  if (spinning_) return;
  UserInfoLayer* profile = UserInfoLayer::create();
  profile->SetUserScore(gold());
  add(profile);
}

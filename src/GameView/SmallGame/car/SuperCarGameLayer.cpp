#include "GameView/SmallGame/car/SuperCarGameLayer.h"

#include <algorithm>

#include "GameView/SmallGame/car/CoinTable.h"
#include "GameView/SmallGame/car/RaceCar.h"
#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/action/Action.h"
#include "engine/base/Scheduler.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Widgets.h"
#include "ui/PopDialog.h"

using namespace engine;

namespace KVSuperCarGame {
namespace {

constexpr int kMusic = 249;

constexpr int kClosedText = 570;
constexpr int kSoonText = 572;

enum Sound : int {
  kButton = 240,
  kLastSecond = 241,
  kBettingOpens = 244,
  kBettingCloses,
  kBurst,
  kCoin,
  kPrompt
};

constexpr float kWaitTime = 2;
constexpr int kBettingTime = 15;
constexpr int kLastSeconds = 3;  // at the end of the betting time, when no bet is taken any more
constexpr float kResultTime = 2.5f;
constexpr float kRestTime = 2;

}  // namespace

SuperCarGameLayer::SuperCarGameLayer() : CasinoPage("SuperCar.json", kMusic, SuperCarGameLogic::kStatistics) {
  on("Button_Bet{}", &SuperCarGameLayer::betAction, kButton);
  for (const char* chip : {"Button_100", "Button_1000", "Button_10000", "Button_100000"})
    on(chip, &SuperCarGameLayer::changeRatioAction, kButton);
  on("Button_Clear", &SuperCarGameLayer::pressClear, kButton);
  on("Button_Hungup", &SuperCarGameLayer::toggleAuto, kButton);
  on("Button_Set", &SuperCarGameLayer::showSettings, kButton);
  on("Button_Help", &SuperCarGameLayer::showHelp, kButton);
  on("Panel_Help", &SuperCarGameLayer::showHelp, kButton);
  on("Button_Buy", &SuperCarGameLayer::visitStore, kButton);
  on("Button_Back", &SuperCarGameLayer::goBack, kButton);
  on("CheckBox_Sound", &SuperCarGameLayer::switchSound, kButton);
}

void SuperCarGameLayer::fill() {
  CasinoPage::fill();
  for (int lamp = 0; lamp < kLamps; ++lamp) {
    get("Image_Sign{}", lamp + 1)->setPosition(RaceCar::placeOf(static_cast<float>(lamp)));
    light(lamp, false);
  }
  car_ = RaceCar::create();
  get("Image_Bg")->add(car_, 1);
  coins_ = CoinTable::create();
  get("Panel_Coins")->add(coins_);
  for (int sign = 0; sign < kSigns; ++sign) coins_->setPlace(sign, get("Button_Bet{}", sign + 1)->position());

  showPlayer(get("Image_User_Icon"), get("Label_User_Name"));
  showGoldIn(get<DigitText>("AtlasLabel_Total_Score"));
  get<CheckBox>("CheckBox_Sound")->setSelected(isSoundOn());
  // A random result, as if others had played just before.
  rules_->setRecordWinBets(rules_->getResultId());
  showRecord();
  wait();
}

// Whoever leaves takes along what he has won.
void SuperCarGameLayer::leave() {
  rules_->till().payAll();
  CasinoPage::leave();
}

int64_t SuperCarGameLayer::gold() const {
  int64_t gold = CasinoPage::gold() - uncounted_;
  return charged_ ? gold : gold - SuperCarGameLogic::getBetScore(stakes_);
}

bool SuperCarGameLayer::mayLeave() const {
  if (phase_ == Phase::kRunning) return round_.stake == 0;
  return rules_->till().owed() == 0;
}

void SuperCarGameLayer::goBack() {
  if (!mayLeave()) SoundHelper::sharedEngine()->playEffect(kPrompt);
  CasinoPage::goBack();
}

void SuperCarGameLayer::showHelp() {
  Widget* help = get("Panel_Help");
  help->setVisible(!help->isVisible());
  help->setTouchable(help->isVisible());
}

// The sound switch and the help hang below their button, and fold up under it.
void SuperCarGameLayer::showSettings() {
  constexpr float kFold = 0.15f;
  settingsOpen_ = !settingsOpen_;
  Widget* settings = get("Image_BtnBg");
  settings->setEnabled(settingsOpen_);
  settings->stopAllActions();
  settings->run(easeSineOut(scaleTo(kFold, 1, settingsOpen_ ? 1.0f : 0.0f)));
}

// The newest result is on the left, in sight.
void SuperCarGameLayer::showRecord() {
  auto record = rules_->getRecordWinBets();
  for (int i = 0; i < static_cast<int>(record.size()); ++i)
    showPicture(get("Image_Record{}", i + 1), SuperCarGameLogic::getRecordImgName(record[i]));
  get<ScrollView>("ScrollView_Record")->scrollAcross(0);
}

void SuperCarGameLayer::say(int text) {
  write(get("Label_Prompt"), FileString::getStringByID(text));
}

void SuperCarGameLayer::setPhase(Phase phase) {
  phase_ = phase;
  write(get("AtlasLabel_Online"), rules_->getPersonNumber());
  showButtons();
}

void SuperCarGameLayer::wait() {
  charged_ = false;
  setStakes({});
  totals_ = {};
  showTotals();
  light(litLamp_, false);
  car_->returnToStart();
  setPhase(Phase::kWaiting);
  say(kSoonText);
  run(sequence({delay(kWaitTime), call({this, &SuperCarGameLayer::startBetting})}));
}

void SuperCarGameLayer::startBetting() {
  if (auto_) auto_ = repeatStakes();
  dropChip();
  setPhase(Phase::kBetting);
  letOthersBet();
  say(text::kPlaceBets);
  seconds_ = kBettingTime;
  write(get("AtlasLabel_BetTime"), seconds_);
  get("AtlasLabel_BetTime")->setVisible(true);
  SoundHelper::sharedEngine()->playEffect(kBettingOpens);
  Scheduler::every({this, &SuperCarGameLayer::tick}, 1);
}

// In the last seconds the car revs up.
void SuperCarGameLayer::tick(float) {
  write(get("AtlasLabel_BetTime"), --seconds_);
  if (seconds_ > kLastSeconds) return letOthersBet();
  if (seconds_ == 0) {
    Scheduler::stop({this, &SuperCarGameLayer::tick});
    return startRun();
  }
  if (phase_ == Phase::kBetting) {
    setPhase(Phase::kLastSeconds);
    say(kClosedText);
  }
  SoundHelper::sharedEngine()->playEffect(kLastSecond);
  car_->run(sequence({scaleTo(0.1f, 1.2f), scaleTo(0.3f, 1)}));
}

void SuperCarGameLayer::startRun() {
  get("AtlasLabel_BetTime")->setVisible(false);
  SoundHelper::sharedEngine()->playEffect(kBettingCloses);
  round_ = rules_->play(stakes_);
  charged_ = true;
  if (round_.stake > 0) lastStakes_ = stakes_;
  setPhase(Phase::kRunning);
  showGold();
  write(get("Label_Prompt"), "");
  Scheduler::every({this, &SuperCarGameLayer::followCar});
  car_->driveTo(round_.lamp, {this, &SuperCarGameLayer::carStopped});
}

void SuperCarGameLayer::followCar(float) {
  if (car_->lamp() == litLamp_) return;
  light(litLamp_, false);
  litLamp_ = car_->lamp();
  light(litLamp_, true);
}

// A lamp that goes out shrinks slowly, so that the car draws a trail.
void SuperCarGameLayer::light(int lamp, bool lit) {
  Widget* sign = get("Image_Sign{}", lamp + 1);
  showPicture(sign, SuperCarGameLogic::getSignImgName(lamp, !lit));
  sign->stopAllActions();
  lit ? sign->setScale(1.3f) : void(sign->run(scaleTo(0.4f, 1)));
}

void SuperCarGameLayer::carStopped() {
  followCar(0);
  Scheduler::stop({this, &SuperCarGameLayer::followCar});
  setPhase(Phase::kResult);
  showSign();
  showRecord();
  Widget* newest = get("Image_Record{}", 1);
  newest->run(sequence({scaleTo(0.15f, 0.5f), scaleTo(0.15f, 1.5f), scaleTo(0.1f, 1)}));
  Widget* won = get("Image_Won{}", round_.sign + 1);
  won->setVisible(true);
  won->run(sequence({blink(kResultTime, 5), hide()}));
  payCoins();
  run(sequence({delay(kResultTime), call({this, &SuperCarGameLayer::accountTotalScore})}));
}

// The sign jumps from its lamp to the middle, in front of rays of light.
void SuperCarGameLayer::showSign() {
  constexpr float kJump = 0.25f;
  SoundHelper::sharedEngine()->playEffect(kBurst);
  Widget* track = get("Image_Bg");
  Vec2 lamp = RaceCar::placeOf(static_cast<float>(round_.lamp));

  Sprite* ring = Sprite::create("SC_Ring.png");
  ring->setPosition(lamp);
  ring->run(sequence({repeat(sequence({scaleTo(0.3f, 1.15f), scaleTo(0.3f, 1)}), 7), removeSelf()}));
  track->add(ring, 2);

  Vec2 middle = track->position();
  Sprite* rays = Sprite::create("SC_Rays.png");
  rays->setPosition(middle);
  rays->setScale(0);
  rays->run(sequence({delay(kJump), scaleTo(0.2f, 1), delay(1.8f), fadeTo(0.2f, 0), removeSelf()}));
  rays->run(rotateBy(3, 90));
  root()->add(rays, 10);

  std::string picture = SuperCarGameLogic::getSignImgName(round_.lamp, false);
  Sprite* sign = Sprite::create("SC_Won" + picture.substr(std::string("SC_Sign").size(), 1) + ".png");
  sign->setPosition(middle + lamp);
  sign->setScale(0.4f);
  sign->run(sequence({spawn({jumpTo(kJump, middle, 150, 1), scaleTo(kJump, 1)}), scaleTo(0.15f, 0.9f),
                      scaleTo(0.15f, 1), delay(1.8f), fadeTo(0.2f, 0), removeSelf()}));
  root()->add(sign, 11);
}

// The bank takes what lies on the wrong signs.
void SuperCarGameLayer::payCoins() {
  constexpr int kBankCoins = 10;
  Vec2 bank = get("Image_Banker_Icon")->position();
  for (int sign = 0; sign < kSigns; ++sign) {
    if (sign != round_.sign) coins_->sweep(sign, bank);
  }
  coins_->lay(round_.sign, bank, kBankCoins);
  SoundHelper::sharedEngine()->playEffect(kCoin);
}

// The win is the player's at once; the screen counts it up.
void SuperCarGameLayer::accountTotalScore() {
  constexpr int kSteps = 20;
  bool won = round_.win > 0;
  if (!won && round_.stake > 0) say(text::kNotThisTime);
  coins_->sweep(round_.sign, get(won ? "Image_Total_Score" : "Image_Other_Icon")->position());
  float feast = celebrate(round_.win, round_.stake, get("Image_Bg")->position());
  uncounted_ = rules_->till().payAll();
  run(sequence({delay(std::max(feast, kRestTime)), call({this, &SuperCarGameLayer::wait})}));
  if (!won) return;
  countStep_ = uncounted_ / kSteps + 1;
  SoundHelper::sharedEngine()->playEffect(kCoin);
  Scheduler::every({this, &SuperCarGameLayer::countWin}, 0.03f);
}

void SuperCarGameLayer::countWin(float) {
  uncounted_ -= std::min(countStep_, uncounted_);
  showGold();
  if (uncounted_ == 0) Scheduler::stop({this, &SuperCarGameLayer::countWin});
}

}  // namespace KVSuperCarGame

#include "GameView/SmallGame/fruit/MainGameLayer.h"

#include <algorithm>

#include "GameView/SmallGame/fruit/ResultShow.h"
#include "GameView/SmallGame/fruit/Ring.h"
#include "GameView/SmallGame/fruit/Texts.h"
#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/action/Action.h"
#include "engine/animation/Armature.h"
#include "engine/base/Random.h"
#include "engine/base/Scheduler.h"
#include "engine/ui/Widgets.h"

using namespace engine;

namespace Fruit {
namespace {

constexpr int kMusic = 700;
constexpr int kFirstLuckMusic = 730;  // one of three
constexpr int kWood = 712;            // the sound of the stall's buttons

constexpr int kBettingTime = 15;  // s on the clock
constexpr int kCountIn = 4;       // the last of these, which large numbers count down
constexpr float kLuckTime = 3;
constexpr float kSettleTime = 2;
}  // namespace

const Vec2 MainGameLayer::kMiddle = {580, 375};

MainGameLayer::MainGameLayer() : CasinoPage("Fruit.json", kMusic, kStatistics) {
  on("Button_{}", &MainGameLayer::touchSlot);
  on("Button_ratio{}", &MainGameLayer::chooseRatio, kWood);
  on("Button_ratio", &MainGameLayer::openRatios, kWood);
  on("Button_clear", &MainGameLayer::pressClear, kWood);
  on("Button_continue", &MainGameLayer::pressContinue, kWood);
  on("Button_hungUp", &MainGameLayer::toggleAuto, kWood);
  on("Button_big", &MainGameLayer::guessBig, kWood);
  on("Button_small", &MainGameLayer::guessSmall, kWood);
  on("Button_recharge", &MainGameLayer::visitStore, kWood);
  on("Button_buy", &MainGameLayer::visitStore, kWood);
  on("Button_back", &MainGameLayer::goBack, kWood);
  on("CheckBox_mute", &MainGameLayer::switchSound, kWood);
}

void MainGameLayer::fill() {
  CasinoPage::fill();
  for (int lamp = 0; lamp < kLamps; ++lamp) fillLamp(lamp);
  ring_ = Ring::create();
  get("Panel_ring")->add(ring_);
  ratioFrame_ = Armature::create("yafenbeilvkuang");
  ratioFrame_->play("Animation1");
  get("Button_ratio")->add(ratioFrame_);
  showPlayer(get("Image_head"), get("Label_name"));
  showGoldIn(get<DigitText>("AtlasLabel_totalGold"));
  get<CheckBox>("CheckBox_mute")->setSelected(isSoundOn());
  showRatio();
  showHistory();
  showGuessButtons(false);
  startBetting();
}

// Shows the lamp's sign, smaller where it pays least, and what it pays.
void MainGameLayer::fillLamp(int lamp) {
  constexpr int kSilverPearl = 2;
  constexpr int kLeast = 2;
  int sign = lamp == kSilverPearl ? 2 * kSlots : GameLogic::getWinBetId(lamp);
  int multiple = GameLogic::getWinMultiple(lamp);
  showPicture(get("Image_sign{}", lamp), numbered("Fruit_sign_{}.png", sign));
  get("Image_sign{}", lamp)->setScale(multiple == kLeast ? 0.68f : 1);
  write(get("Label_multiple{}", lamp), multiple == 0 ? "" : "x" + std::to_string(multiple));
}

// Whoever leaves takes along what he has won.
void MainGameLayer::leave() {
  rules_->till().payAll();
  CasinoPage::leave();
}

bool MainGameLayer::mayLeave() const {
  return phase_ == Phase::kBetting || phase_ == Phase::kCountIn || bets_ == Bets{};
}

int64_t MainGameLayer::gold() const {
  int64_t gold = CasinoPage::gold() - uncounted_;
  return staked_ ? gold : gold - rules_->getBetGold(bets_);
}

void MainGameLayer::showWin() {
  write(get("AtlasLabel_winGold"), rules_->till().owed() + uncounted_);
}

void MainGameLayer::showHistory() {
  constexpr int kSmallest = 9;  // from here to 15: the smallest lamp of a slot
  std::array<int, 10> history = rules_->getHistoryWinBets();
  for (int i = 0; i < static_cast<int>(history.size()); ++i) {
    bool small = history[i] >= kSmallest && history[i] < 2 * kSlots;
    showPicture(get("Image_his{}", i), numbered("Fruit_his_{}.png", history[i] - (small ? kSmallest : 0)));
    get("Image_small{}", i)->setVisible(small);
  }
}

void MainGameLayer::say(int text) {
  write(get("Label_message"), text == 0 ? "" : FileString::getStringByID(text));
}

// While nobody may bet, a shade lies over the slots.
void MainGameLayer::setPhase(Phase phase) {
  phase_ = phase;
  bool open = mayBet();
  handleShadePannel(!open && phase != Phase::kDoubleUp, !open);
  ratioFrame_->setVisible(open);
  bool won = phase == Phase::kDoubleUp;
  write(get("Button_clear"), FileString::getStringByID(won ? kDoubleText : text::kClear));
  write(get("Button_continue"), FileString::getStringByID(won ? kCollectText : text::kRepeat));
  for (const char* button : {"Button_clear", "Button_continue"}) get(button)->setBright(open || won);
  get("Button_ratio")->setBright(open);
}

void MainGameLayer::handleShadePannel(bool visible, bool closed) {
  get("Panel_message")->setVisible(visible);
  get("Panel_message")->setTouchable(closed);
}

void MainGameLayer::startClock(int seconds) {
  seconds_ = seconds;
  Widget* clock = get("AtlasLabel_time");
  write(clock, seconds);
  clock->setVisible(true);
  // After a win the middle belongs to the number that is guessed.
  bool small = phase_ == Phase::kDoubleUp;
  clock->setPosition(small ? kMiddle + Vec2{300, 45} : kMiddle - Vec2{0, 20});
  clock->setScale(small ? 0.6f : 1);
  Scheduler::every({this, &MainGameLayer::tick}, 1);
}

void MainGameLayer::stopClock() {
  get("AtlasLabel_time")->setVisible(false);
  Scheduler::stop({this, &MainGameLayer::tick});
}

void MainGameLayer::tick(float) {
  int last = phase_ == Phase::kBetting ? kCountIn : 1;
  if (seconds_ > last) return write(get("AtlasLabel_time"), --seconds_);
  stopClock();
  phase_ == Phase::kBetting ? countIn() : settle();
}

void MainGameLayer::startBetting() {
  staked_ = false;
  uncounted_ = 0;
  if (auto_ && !stakeAgain()) stopAuto();
  setPhase(Phase::kBetting);
  showGold();
  showWin();
  say(text::kPlaceBets);
  startClock(kBettingTime);
}

// The last seconds for bets, which large numbers count down.
void MainGameLayer::countIn() {
  setPhase(Phase::kCountIn);
  say(0);
  std::vector<Action*> numbers;
  Sprite* number = Sprite::create();
  number->setPosition(kMiddle);
  root()->add(number, 10);
  for (int left = kCountIn; left > 0; --left) {
    numbers.push_back(
        call(Handler<Node*, void*>(this, &MainGameLayer::showNumber), reinterpret_cast<void*>(left)));
    numbers.push_back(easeBackOut(scaleTo(0.25f, 1)));
    numbers.push_back(delay(0.75f));
  }
  numbers.push_back(call({this, &MainGameLayer::startRound}));
  numbers.push_back(removeSelf());
  number->run(sequence(numbers));
}

void MainGameLayer::showNumber(Node* number, void* left) {
  constexpr int kCount = 715;
  static_cast<Sprite*>(number)->setPicture(numbered("Fruit_points{}.png", reinterpret_cast<intptr_t>(left)));
  number->setScale(0.2f);
  SoundHelper::sharedEngine()->playEffect(kCount);
}

void MainGameLayer::startRound() {
  showRatios(false);
  heldSlot_ = -1;
  round_ = rules_->play(bets_);
  staked_ = true;
  if (round_.stake > 0) lastBets_ = bets_;
  setPhase(Phase::kRunning);
  showGold();
  if (round_.luck == kNoLuck) return startRun();
  // All lamps blink to announce a lucky round.
  ring_->flashAll();
  say(kLuckText);
  SoundHelper::sharedEngine()->playBackMusic(kFirstLuckMusic + Random::below(3), false);
  run(sequence({delay(kLuckTime), call({this, &MainGameLayer::startRun})}));
}

void MainGameLayer::startRun() {
  say(0);
  ring_->setBulbs(Ring::kRunning);
  ring_->runTo(round_.lamp, {this, &MainGameLayer::lightArrived});
}

void MainGameLayer::lightArrived() {
  setPhase(Phase::kShowing);
  ring_->setBulbs(Ring::kResult);
  ring_->rest();
  showHistory();
  if (round_.luck == kNoLuck) showWin();  // in a lucky round, only once its lamps are lit
  playRunEffect();
  ResultShow* show = ResultShow::create(round_, {this, &MainGameLayer::shown});
  show->setPosition(kMiddle);
  root()->add(show, 10);
  if (round_.luck > kMiss) shake();
}

void MainGameLayer::playRunEffect() {
  SoundHelper::sharedEngine()->playFruitEffectId(round_.lamp, round_.luck);
}

void MainGameLayer::shown() {
  constexpr int kTrainStarts = 709;
  constexpr float kLampTime = 0.5f;
  constexpr float kShotTime = 0.7f;
  litLamps_ = 0;
  if (round_.luck == kTrain) {
    SoundHelper::sharedEngine()->stopAllEffects();
    SoundHelper::sharedEngine()->playEffect(kTrainStarts);
    ring_->runTrain(round_.lit.front(), static_cast<int>(round_.lit.size()),
                    {this, &MainGameLayer::trainArrived});
  } else if (round_.luck > kMiss) {
    Scheduler::every({this, &MainGameLayer::lightNextLamp}, round_.luck == kGun ? kShotTime : kLampTime);
  } else {
    blinkSlots(round_.luck == kMiss ? std::vector<int>{} : GameLogic::getLuckBetIds({round_.lamp}));
  }
}

void MainGameLayer::lightNextLamp(float) {
  constexpr int kShot = 733;
  if (round_.luck == kGun) SoundHelper::sharedEngine()->playEffect(kShot);
  ring_->light(round_.lit[litLamps_++]);
  if (litLamps_ < round_.lit.size()) return;
  Scheduler::stop({this, &MainGameLayer::lightNextLamp});
  blinkSlots(GameLogic::getLuckBetIds(round_.lit));
}

void MainGameLayer::trainArrived() {
  blinkSlots(GameLogic::getLuckBetIds(round_.lit));
}

// The slots that have won blink on the table; without a win the next round comes sooner.
void MainGameLayer::blinkSlots(const std::vector<int>& slots) {
  constexpr float kLossTime = 1;
  for (int slot : slots) {
    if (slot >= kSlots) continue;
    get("Image_win_{}", slot)->setVisible(true);
    get("Image_win_{}", slot)->run(forever(blink(3, 5)));
  }
  showWin();
  if (round_.stake > 0 && round_.win == 0) say(text::kNotThisTime);
  float feast = celebrate(round_.win, round_.stake, kMiddle);
  run(sequence({delay(std::max(feast, kLossTime)), call({this, &MainGameLayer::endRound})}));
}

void MainGameLayer::endRound() {
  for (int slot = 0; slot < kSlots; ++slot) {
    get("Image_win_{}", slot)->stopAllActions();
    get("Image_win_{}", slot)->setVisible(false);
  }
  ring_->clear();
  ring_->rest();
  ring_->setBulbs(Ring::kAtRest);
  if (round_.luck != kNoLuck) playMusic();
  if (!auto_) setBets({});
  rules_->till().owed() > 0 && !auto_ ? startDoubleUp() : settle();
}

// The win is the player's at once; the screen counts it up.
void MainGameLayer::settle() {
  constexpr int kCounting = 716;
  constexpr int kSteps = 40;
  setPhase(Phase::kSettling);
  showGuessButtons(false);
  say(0);
  uncounted_ = rules_->till().payAll();
  countStep_ = std::max<int64_t>(uncounted_ / kSteps, 1);
  if (uncounted_ == 0)
    return void(run(sequence({delay(kSettleTime / 2), call({this, &MainGameLayer::startBetting})})));
  SoundHelper::sharedEngine()->playEffect(kCounting);
  Scheduler::every({this, &MainGameLayer::countWin}, 0.025f);
}

void MainGameLayer::countWin(float) {
  uncounted_ -= std::min(countStep_, uncounted_);
  showGold();
  showWin();
  if (uncounted_ > 0) return;
  Scheduler::stop({this, &MainGameLayer::countWin});
  run(sequence({delay(kSettleTime), call({this, &MainGameLayer::startBetting})}));
}

}  // namespace Fruit

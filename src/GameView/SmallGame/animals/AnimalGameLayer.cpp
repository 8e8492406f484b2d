#include "GameView/SmallGame/animals/AnimalGameLayer.h"

#include <algorithm>
#include <iterator>
#include <utility>

#include "GameView/SmallGame/animals/AnimalGameHelpLayer.h"
#include "GameView/SmallGame/animals/Wheel.h"
#include "core/Notices.h"
#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/action/Action.h"
#include "engine/base/Random.h"
#include "engine/base/Scheduler.h"
#include "engine/scene/Sprite.h"
#include "engine/ui/Widgets.h"
#include "progression/bag/GemHelper.h"
#include "ui/PopDialog.h"

using namespace engine;

namespace {

constexpr int kMusic = 2300;

constexpr int iAnimalBetScore[] = {1000, 10000, 100000, 500000};
constexpr int kChips = std::size(iAnimalBetScore);
constexpr int kLeastGold = 50000;
constexpr int kAreas = AnimalGameLogic::kAreas - 1;  // those with a button

enum Sound : int {
  kBettingOpens = 244,
  kBettingCloses,
  kClockTicks = 302,
  kStake = 701,
  kCount = 716,
  kAnimalWins = 2302,
  kSharkWins,
  kNoneWins,
  kAllWin,
  kMatesBet
};

constexpr int kFirstSeconds = 16;
constexpr int kSeconds = 17;
constexpr int kClosing = 2;  // seconds before the draw
constexpr int kLastSeconds = 3;
constexpr float kMatesPause = 1;
constexpr float kPersonsPause = 3;

constexpr float kSlide = 0.5f;
constexpr float kBeforeTurn = 1;
constexpr float kAfterTurn = 1;
constexpr int kCountSteps = 20;
constexpr float kCountStep = 0.1f;

constexpr Vec2 kPlayersPurse = {250, 600};
constexpr Vec2 kMatesPurse = {59, 420};
constexpr Color kBright = {255, 255, 255};
constexpr Color kDim = {150, 150, 150};
constexpr int kFlyingZ = 20;

// How a result is shown: its sound, for how long, and with how many pictures in the middle of the wheel.
struct Entrance {
  Sound sound;
  float seconds;
  int pictures;
};
Entrance entranceOf(animalWinType type) {
  if (type == kTakeAll) return {kNoneWins, 3, 1};
  if (type == kPayAll) return {kAllWin, 3, 1};
  if (type >= kSilverShark) return {kSharkWins, 3, 4};
  return {kAnimalWins, 2.5f, 3};
}

constexpr Vec2 kWheelMiddle = {568, 329};
constexpr Vec2 kBelowAnimals = {568, 268};

std::string inThousands(int64_t gold) {
  return std::to_string(gold / 1000) + "K";
}

}  // namespace

AnimalGameLayer::AnimalGameLayer()
    : CasinoPage("AnimalGameLayer.json", kMusic, AnimalGameLogic::kStatistics) {
  on("Btn_Bet_{}", &AnimalGameLayer::bet);
  on("Btn_Multiple_{}", &AnimalGameLayer::chooseChip);
  on("Btn_Clear", &AnimalGameLayer::clearBets);
  on("Btn_Auto", &AnimalGameLayer::toggleAuto);
  on("Btn_Sound", &AnimalGameLayer::switchSound);
  on("Btn_Store", &AnimalGameLayer::visitStore);
  on("Btn_Add", &AnimalGameLayer::visitStore);
  on("Btn_Help", &AnimalGameLayer::showHelp);
  on("Btn_Exit", &AnimalGameLayer::goBack);
  notice::OnChangeGem.listen({this, &AnimalGameLayer::showGems});
}

void AnimalGameLayer::fill() {
  CasinoPage::fill();
  wheel_ = Wheel::create(get("Img_Lottery"));
  add(wheel_);
  get<CheckBox>("Btn_Sound")->setSelected(isSoundOn());
  showPlayer(get("Img_HeadIcon"), get("Label_Name"));
  showGoldIn(get<DigitText>("AtlasLabel_Score"));
  showGems();
  rules_->updateWinRecord();
  showRecord();
  showPersons(0);
  Scheduler::every({this, &AnimalGameLayer::showPersons}, kPersonsPause);
  startRound();
  seconds_ = kFirstSeconds;
  write(get("AtlasLabel_Time"), seconds_);
}

// Whoever leaves takes along his stakes, or what they have won.
void AnimalGameLayer::leave() {
  rules_->till().payAll();
  rules_->updateScoreInfo();
  CasinoPage::leave();
}

int64_t AnimalGameLayer::gold() const {
  return CasinoPage::gold() - (charged_ ? 0 : rules_->getBetScore());
}

void AnimalGameLayer::startRound() {
  charged_ = false;
  spinning_ = false;
  if (!auto_ || gold() < 0) {
    if (std::exchange(auto_, false)) PopDialog::say(text::kTooLittleGold);
    rules_->updateScoreInfo();
  }
  seconds_ = kSeconds;
  mates_.start();
  write(get("AtlasLabel_Time"), seconds_);
  showGold();
  showAreas();
  showChips();
  showAuto();
  SoundHelper::sharedEngine()->playEffect(kBettingOpens);
  Scheduler::every({this, &AnimalGameLayer::countDown}, 1);
  Scheduler::every({this, &AnimalGameLayer::matesBet}, kMatesPause);
}

void AnimalGameLayer::countDown(float) {
  --seconds_;
  write(get("AtlasLabel_Time"), seconds_);
  if (seconds_ > kClosing && seconds_ <= kClosing + kLastSeconds)
    SoundHelper::sharedEngine()->playEffect(kClockTicks);
  if (seconds_ == kClosing) closeBets();
  if (seconds_ > 0) return;
  Scheduler::stop({this, &AnimalGameLayer::countDown});
  jumpInterface(true);
}

void AnimalGameLayer::closeBets() {
  SoundHelper::sharedEngine()->playEffect(kBettingCloses);
  spinning_ = true;
  Scheduler::stop({this, &AnimalGameLayer::matesBet});
  showChips();
  showAuto();
}

void AnimalGameLayer::matesBet(float) {
  SoundHelper::sharedEngine()->playEffect(kMatesBet);
  for (int area : mates_.bet()) {
    throwChip(area, kMatesPurse);
    showArea(area);
  }
}

void AnimalGameLayer::showPersons(float) {
  constexpr int kLeast = 200;
  constexpr int kMore = 300;
  write(get("AtlasLabel_Person"), kLeast + Random::below(kMore));
}

void AnimalGameLayer::showGems() {
  write(get("AtlasLabel_Gem"), GemHelper::share()->getCount());
}

void AnimalGameLayer::bet(int area) {
  if (spinning_) return;
  if (gold() < kLeastGold) return PopDialog::say(text::kNeedsGold, {kLeastGold});
  SoundHelper::sharedEngine()->playEffect(kStake + area / 2);
  int stake = iAnimalBetScore[chip_];
  if (!rules_->getCanBetByAnimalID(area, stake)) return;
  rules_->betByAnimalID(area, stake);
  throwChip(area, kPlayersPurse);
  showGold();
  showArea(area);
  showChips();
}

void AnimalGameLayer::chooseChip(int chip) {
  if (gold() < std::max(kLeastGold, iAnimalBetScore[chip])) return;
  chip_ = chip;
  showChips();
}

void AnimalGameLayer::clearBets() {
  if (spinning_) return;
  auto_ = false;
  rules_->updateScoreInfo();
  showGold();
  showAreas();
  showChips();
  showAuto();
}

// With automatic play the same stakes are laid in each round.
void AnimalGameLayer::toggleAuto() {
  if (spinning_) return;
  if (rules_->getBetScore() == 0) return PopDialog::say(text::kBetFirst);
  auto_ = !auto_;
  showAuto();
}

void AnimalGameLayer::showHelp() {
  add(AnimalGameHelpLayer::create());
}

// The betting board leaves upwards and the wheel comes in from below, or both go back.
void AnimalGameLayer::jumpInterface(bool toWheel) {
  Widget* bets = get("Img_BetBg");
  Widget* wheel = get("Img_Lottery");
  Vec2 way = {0, get("Panel_View")->size().height * (toWheel ? 1.0f : -1.0f)};
  bets->run(easeSineInOut(moveBy(kSlide, way)));
  wheel->run(easeSineInOut(moveBy(kSlide, way)));
  if (!toWheel) return void(run(sequence({delay(kSlide), call({this, &AnimalGameLayer::startRound})})));

  round_ = rules_->play();
  charged_ = true;
  showGold();
  wheel_->reset();
  get("Label_Lost")->setVisible(false);
  showMyStakes(true);
  run(sequence({delay(kBeforeTurn), call({this, &AnimalGameLayer::turn})}));
}

void AnimalGameLayer::turn() {
  wheel_->turnTo(round_.lamp, {this, &AnimalGameLayer::arrived});
}

void AnimalGameLayer::arrived() {
  wheel_->flash(false);
  run(sequence({delay(kAfterTurn), call({this, &AnimalGameLayer::showWin})}));
}

void AnimalGameLayer::showWin() {
  Entrance entrance = entranceOf(round_.type);
  SoundHelper::sharedEngine()->playEffect(entrance.sound);
  if (round_.type == kPayAll) wheel_->flash(true);
  showMyStakes(false);
  get("Label_Lost")->setVisible(round_.stake > 0 && round_.win == 0);
  showRecord();
  float feast = celebrate(round_.win, round_.stake, kBelowAnimals);
  float seconds = round_.win > 0 ? feast : entrance.seconds;
  showAnimals(entrance.pictures, seconds);
  if (round_.win > 0) {
    SoundHelper::sharedEngine()->playEffect(kCount);
    Scheduler::every({this, &AnimalGameLayer::countWin}, kCountStep);
  }
  run(sequence({delay(seconds), call({this, &AnimalGameLayer::endRound})}));
}

// The animals pop up one after the other, and dance.
void AnimalGameLayer::showAnimals(int count, float seconds) {
  constexpr float kDistance = 160;
  constexpr float kPop = 0.35f;
  constexpr float kLater = 0.12f;
  std::string picture = numbered("Img_AnimalGameLayer_Ani_{}.png", round_.type);
  for (int i = 0; i < count; ++i) {
    Sprite* animal = Sprite::create(picture);
    float side = static_cast<float>(i) - static_cast<float>(count - 1) / 2;
    animal->setPosition(kWheelMiddle + Vec2{kDistance * side, 70});
    animal->setScale(0);
    float wait = kLater * static_cast<float>(i);
    animal->run(sequence({delay(wait), easeBackOut(scaleTo(kPop, 0.95f)), delay(seconds - wait - 2 * kPop),
                          easeBackIn(scaleTo(kPop, 0)), removeSelf()}));
    animal->run(forever(jumpBy(0.5f, {0, 0}, 14, 1)));
    add(animal, kFlyingZ);
  }
}

// While the wheel turns, its middle shows the player's stakes.
void AnimalGameLayer::showMyStakes(bool shown) {
  constexpr float kDistance = 58;
  std::vector<Widget*> staked;
  for (int area = 0; area < kAreas; ++area) {
    Widget* stake = get("Img_Stake_{}", area);
    int64_t gold = rules_->getBetInfo()[area];
    stake->setVisible(shown && gold > 0);
    write(get("Label_Stake_{}", area), inThousands(gold));
    if (stake->isVisible()) staked.push_back(stake);
  }
  get("Label_MyStakes")->setVisible(!staked.empty());
  float x = -kDistance * static_cast<float>(staked.size() - 1) / 2;
  for (Widget* stake : staked) {
    stake->setPosition({x, 0});
    x += kDistance;
  }
}

// Adds the next part of the win to the player's gold.
void AnimalGameLayer::countWin(float) {
  rules_->till().pay(round_.win / kCountSteps + 1);
  showGold();
  if (rules_->till().owed() == 0) Scheduler::stop({this, &AnimalGameLayer::countWin});
}

void AnimalGameLayer::endRound() {
  rules_->till().payAll();
  showGold();
  jumpInterface(false);
}

void AnimalGameLayer::throwChip(int area, Vec2 from) {
  constexpr float kFlight = 0.5f;
  Sprite* chip = Sprite::create("Img_AnimalGameLayer_Score.png");
  chip->setPosition(from);
  Vec2 to = get("Btn_Bet_{}", area)->toScreen({0, 0});
  chip->run(sequence({easeOut(moveTo(kFlight, to), 2), removeSelf()}));
  add(chip, kFlyingZ);
}

void AnimalGameLayer::showArea(int area) {
  constexpr int kFullBar = 1000000;
  int total = mates_.total(area);
  int64_t mine = rules_->getBetInfo()[area];
  get<LoadingBar>("ProgressBar_{}", area)->setPercent(std::min(100, total / (kFullBar / 100)));
  write(get("Label_Score_{}", area), inThousands(total));
  write(get("Label_Count_{}", area), mine > 0 ? inThousands(mine) : "");
  get("Img_Mine_{}", area)->setVisible(mine > 0);
}

void AnimalGameLayer::showAreas() {
  for (int area = 0; area < kAreas; ++area) showArea(area);
}

// A chip that has become too dear gives way to a smaller one.
void AnimalGameLayer::showChips() {
  int64_t left = gold();
  while (chip_ > 0 && iAnimalBetScore[chip_] > left) --chip_;
  for (int i = 0; i < kChips; ++i) {
    bool affordable = left >= std::max(kLeastGold, iAnimalBetScore[i]);
    get("Img_Chosen_{}", i)->setVisible(affordable && i == chip_);
    get("Btn_Multiple_{}", i)->setColor(affordable ? kBright : kDim);
  }
}

void AnimalGameLayer::showAuto() {
  write(get("Btn_Auto"), FileString::getStringByID(auto_ ? text::kStop : text::kAuto));
  for (const char* name : {"Btn_Auto", "Btn_Clear"}) get(name)->setColor(spinning_ ? kDim : kBright);
}

void AnimalGameLayer::showRecord() {
  const auto& record = rules_->getWinRecord();
  for (int i = 0; i < AnimalGameLogic::kRecords; ++i)
    showPicture(get("Img_Record_{}", i), numbered("Img_AnimalGameLayer_Icon_{}.png", record[i]));
}

#include "GameView/SmallGame/ox/GameOxHundredView.h"

#include <algorithm>
#include <numeric>

#include "GameView/SmallGame/ox/HOx_Pop_Gold.h"
#include "GameView/SmallGame/ox/HOx_Pop_Help.h"
#include "GameView/SmallGame/ox/HOx_Pop_Result.h"
#include "GameView/SmallGame/ox/OxHand.h"
#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/action/Action.h"
#include "engine/base/Random.h"
#include "engine/base/Scheduler.h"
#include "engine/ui/Widgets.h"
#include "progression/medals/MedalLevelHelper.h"
#include "server/Talk.h"
#include "server/payout/CGameLogic.h"

using namespace engine;

namespace {

constexpr int kMusic = 217;

enum Sound : int {
  kLost = 215,
  kWon = 216,
  kJackpot = 219,
  kBettingOpens = 244,
  kBettingCloses = 245,
  kCoins = 247,
  kClockTicks = 302
};
// The first of the sounds that call out what a hand is worth, for a male and for a female banker.
constexpr int kBoysVoice = 200;
constexpr int kGirlsVoice = 220;

enum Text : int {
  kWaitText = 1666,
  kDealText,
  kJackpotText,
};

// Seconds.
constexpr int kBetTime = 15;
constexpr int kLastSeconds = 3;
constexpr int kShowTime = 20;
constexpr int kJackpotTime = 5;
constexpr float kHandDelay = 0.1f;  // each hand gets its cards a little after the one before
constexpr float kFirstTurn = 3.5f;
constexpr float kTurnPace = 2;
constexpr float kSuspense = 0.5f;  // from the last card to what the hand is worth
constexpr float kCoinPace = 1;

constexpr Vec2 kAboveTheCards = {568, 372};
constexpr Color kWinColor = {184, 255, 122};
constexpr Color kLossColor = {215, 220, 230};
constexpr Color kDimmed = {130, 130, 150};
constexpr Color kBright = {255, 255, 255};

const CGameLogic kRules;

}  // namespace

GameOxHundredView::GameOxHundredView() : CasinoPage("GameOxHundredView.json", kMusic, kOxStatistics) {
  on("Btn_HOx_Exit", &GameOxHundredView::goBack);
  on("Btn_HOx_Shop", &GameOxHundredView::visitStore);
  on("Btn_HOx_Help", &GameOxHundredView::open<HOx_Pop_Help>);
  on("Btn_HOx_Result", &GameOxHundredView::open<HOx_Pop_Result>);
  on("Btn_HOx_GoldInfo", &GameOxHundredView::open<HOx_Pop_Gold>);
  on("Btn_HOx_AreaScore{}", &GameOxHundredView::pressArea);
  on("Btn_HOx_Chip_{}", &GameOxHundredView::chooseChip);
  on("CheckBox_HOx_Sound", &GameOxHundredView::switchSound);
  on("CheckBox_HOx_Hook", &GameOxHundredView::switchRepeat);
  hear(&GameOxHundredView::played);
}

void GameOxHundredView::fill() {
  CasinoPage::fill();
  table_->enter();
  for (int i = 0; i <= kAreas; ++i) {
    Widget* panel = get("Panel_HOx_Hand{}", i);
    hands_[i] = OxHand::create(OxHand::kOnTheTable);
    hands_[i]->setPosition({42, panel->size().height / 2});
    panel->add(hands_[i]);
  }
  showPlayer(get("Image_HOx_Head"), get("Label_HOx_NickName"));
  showGoldIn(get<DigitText>("Num_HOx_Score"));
  get<CheckBox>("CheckBox_HOx_Sound")->setSelected(isSoundOn());
  bool boy = Random::below(2);
  showPicture(get("Img_HOx_Banker"), boy ? "Card_Icon_land_boy_1.png" : "Card_Icon_land_girl_1.png");
  voice_ = boy ? kBoysVoice : kGirlsVoice;
  updateCrowd(0);
  showPool();
  // Whoever comes in may have to wait for the end of a round.
  if (Random::below(2)) {
    startBetting();
  } else {
    setPhase(Phase::kShowing, 10 + Random::below(6), kWaitText);
  }
  Scheduler::every({this, &GameOxHundredView::tick}, 1);
  Scheduler::every({this, &GameOxHundredView::crowdBets}, 0.5f);
}

int64_t GameOxHundredView::gold() const {
  return CasinoPage::gold() - hidden_;
}

// Nobody gets up while his bets are being decided.
bool GameOxHundredView::mayLeave() const {
  return phase_ != Phase::kShowing || own_ == Stakes{};
}

void GameOxHundredView::setPhase(Phase phase, int seconds, int text) {
  phase_ = phase;
  countdown_ = seconds;
  write(get("Num_HOx_Clock"), countdown_);
  write(get("Label_HOx_Message"), FileString::getStringByID(text));
  updateChips();
}

// A round changes the jackpot at once; the player sees it when the hands lie open.
void GameOxHundredView::showPool() {
  write(get("Num_HOx_Gold"), int64_t{table_->GetGoldScore()} + table_->GetShamGoldScore());
}

void GameOxHundredView::tick(float) {
  if (countdown_ > 0) --countdown_;
  write(get("Num_HOx_Clock"), countdown_);
  if (phase_ == Phase::kBetting && countdown_ > 0 && countdown_ <= kLastSeconds)
    SoundHelper::sharedEngine()->playEffect(kClockTicks);
  if (countdown_ > 0) return;
  if (phase_ == Phase::kBetting) {
    endBetting();
  } else if (phase_ == Phase::kShowing && !jackpotAreas().empty()) {
    showJackpot();
  } else {
    startBetting();
  }
}

void GameOxHundredView::startBetting() {
  result_ = {};
  for (int hand = 0; hand <= kAreas; ++hand) {
    hands_[hand]->clear();
    get("Img_HOx_Result{}", hand)->setVisible(false);
  }
  clearBets();
  showPool();
  for (int64_t& goal : crowdGoal_) goal = table_->GetRandStakeScore();
  setPhase(Phase::kBetting, kBetTime, chip_ < 0 ? text::kChooseChip : kPlaceText);
  SoundHelper::sharedEngine()->playEffect(kBettingOpens);
  if (repeats_) repeatBets();
}

// The answer comes before the request returns. Without one the stakes go back.
void GameOxHundredView::endBetting() {
  OxStakes stakes;
  stakes.own = own_;
  std::copy(crowd_.begin(), crowd_.end(), stakes.crowd.begin());
  ask(stakes);
  if (phase_ == Phase::kBetting) startBetting();
}

void GameOxHundredView::played(const OxResult& result) {
  result_ = result;
  MedalLevelHelper::share()->checkMedal(Medal::kHundredOx, 1);
  for (int area = 0; area < kAreas; ++area)
    hidden_ += result_.won[area] ? result_.amounts[area] : -result_.amounts[area];
  hidden_ -= result_.jackpot;
  showGold();
  deal();
}

void GameOxHundredView::deal() {
  SoundHelper::sharedEngine()->playEffect(kBettingCloses);
  setPhase(Phase::kShowing, kShowTime, kDealText);
  turned_ = shown_ = 0;
  const Widget* banker = get("Img_HOx_Banker");
  for (int hand = 0; hand <= kAreas; ++hand)
    hands_[hand]->deal(result_.hands[hand], banker->toScreen({0, 0}),
                       0.5f + kHandDelay * static_cast<float>(hand));
  std::vector<Action*> steps = {delay(kFirstTurn)};
  for (int hand = 0; hand <= kAreas; ++hand) {
    steps.insert(steps.end(), {call({this, &GameOxHundredView::turnNext}), delay(kSuspense),
                               call({this, &GameOxHundredView::showNext}), delay(kTurnPace - kSuspense)});
  }
  steps.insert(steps.end(), {call({this, &GameOxHundredView::collectCoins}), delay(kCoinPace),
                             call({this, &GameOxHundredView::payCoins}), delay(kCoinPace),
                             call({this, &GameOxHundredView::showWin})});
  run(sequence(steps));
}

void GameOxHundredView::turnNext() {
  hands_[turned_++]->turnLast();
}

void GameOxHundredView::showNext() {
  int hand = shown_++;
  hands_[hand]->raiseOx();
  const OxResult::Hand& cards = result_.hands[hand];
  SoundHelper::sharedEngine()->playEffect(voice_ + kRules.GetCardType(cards.data(), cards.size()));
  Widget* plate = get("Img_HOx_Result{}", hand);
  write(get("Label_HOx_Type{}", hand), OxHand::nameOf(cards));
  plate->setVisible(true);
  plate->setScale(0);
  plate->run(sequence({scaleTo(0.1f, 1.2f), scaleTo(0.1f, 1)}));
  if (hand > 0) showArea(hand - 1);
}

// The area shines or goes dark, and says what it brings or costs.
void GameOxHundredView::showArea(int area) {
  bool won = result_.won[area];
  showPicture(get("Img_HOx_Result{}", area + 1), won ? "Img_Kit_Ribbon.png" : "Ox_Ribbon_Lost.png");
  get("Img_HOx_Won{}", area)->setVisible(won);
  get("Btn_HOx_AreaScore{}", area)->setColor(won ? kBright : kDimmed);
  if (own_[area] == 0) return;
  Widget* pay = get("Label_HOx_Pay{}", area);
  write(pay, (won ? "+" : "-") + std::to_string(result_.amounts[area]) + "  (x" +
                 std::to_string(result_.multiples[area]) + ")");
  pay->setColor(won ? kWinColor : kLossColor);
  pay->setVisible(true);
  get("Img_HOx_Stake_Bg{}", area)->setVisible(false);
}

// The banker takes what lies on the areas that lost, and puts as much on those that won. Now that all hands
// are open, the round may appear in the list of the last ones.
void GameOxHundredView::collectCoins() {
  constexpr int kPaidCoins = 12;
  SoundHelper::sharedEngine()->playEffect(kCoins);
  int code = 0;
  for (int area = 0; area < kAreas; ++area) {
    code = 10 * code + (result_.won[area] ? 2 : 1);
    if (result_.won[area]) {
      flyCoins(get("Img_HOx_Banker")->toScreen({0, 0}), area, kPaidCoins);
    } else {
      moveCoins(area, get("Img_HOx_Banker"));
    }
  }
  table_->SetResult(code, true);
}

void GameOxHundredView::payCoins() {
  SoundHelper::sharedEngine()->playEffect(kCoins);
  for (int area = 0; area < kAreas; ++area)
    if (result_.won[area]) moveCoins(area, get(own_[area] > 0 ? "Image_HOx_Head" : "Img_HOx_OtherPlay_Bg"));
}

void GameOxHundredView::showWin() {
  int64_t stake = std::accumulate(own_.begin(), own_.end(), int64_t{0});
  if (stake == 0) return;
  int64_t net = hidden_ - stake + result_.jackpot;
  hidden_ = -int64_t{result_.jackpot};
  showGold();
  SoundHelper::sharedEngine()->playEffect(net > 0 ? kWon : kLost);
  write(get("Label_HOx_Message"), (net > 0 ? "+" : "") + std::to_string(net));
  Widget* message = get("Label_HOx_Message");
  message->run(sequence({scaleTo(0.15f, 1.5f), scaleTo(0.15f, 1.25f), delay(2), scaleTo(0.2f, 1)}));
  if (net > 0) celebrate(net, stake, kAboveTheCards);
}

std::vector<int> GameOxHundredView::jackpotAreas() const {
  std::vector<int> areas;
  for (int area = 0; area < kAreas; ++area) {
    const OxResult::Hand& hand = result_.hands[area + 1];
    if (hand[0] != 0 &&
        (kRules.IsOrderOxCard(hand.data(), hand.size()) || kRules.IsColorOxCard(hand.data(), hand.size())))
      areas.push_back(area);
  }
  return areas;
}

// The jackpot pours over the area that has won it.
void GameOxHundredView::showJackpot() {
  constexpr int kPouredCoins = 40;
  setPhase(Phase::kJackpot, kJackpotTime, kJackpotText);
  showPool();
  SoundHelper::sharedEngine()->playEffect(kJackpot);
  for (int area : jackpotAreas()) flyCoins(get("Num_HOx_Gold")->toScreen({0, 0}), area, kPouredCoins);
  run(sequence({delay(3 * kCoinPace), call({this, &GameOxHundredView::shareJackpot})}));
  int64_t share = -int64_t{result_.jackpot};
  hidden_ = 0;
  showGold();
  celebrate(share, 1, kAboveTheCards, kJackpotText);
}

// The coins go to the player if he has a part in the jackpot, else to the crowd.
void GameOxHundredView::shareJackpot() {
  SoundHelper::sharedEngine()->playEffect(kCoins);
  for (int area : jackpotAreas())
    moveCoins(area, get(result_.jackpot < 0 ? "Image_HOx_Head" : "Img_HOx_OtherPlay_Bg"));
}

// What the player and the crowd bet on the ox table's areas, and the coins that lie there.

#include <algorithm>
#include <array>
#include <numeric>

#include "GameView/SmallGame/ox/GameOxHundredView.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/action/Action.h"
#include "engine/base/Random.h"
#include "engine/base/Scheduler.h"
#include "engine/ui/Widgets.h"
#include "ui/PopDialog.h"

using namespace engine;

namespace {

constexpr std::array<int64_t, 5> kChipValues = {100, 5000, 10000, 100000, 1000000};
constexpr int kRepeatsText = 1669;
constexpr int kLimitText = 1792;
constexpr size_t kMostCoins = 40;  // on one area
constexpr float kCoinFlight = 0.45f;

// 12345 reads as 12.3K.
std::string thousands(int64_t gold) {
  return std::to_string(gold / 1000) + "." + std::to_string(gold % 1000 / 100) + "K";
}

}  // namespace

// So that nobody bets by mistake, the player chooses a chip first.
void GameOxHundredView::pressArea(int area) {
  if (phase_ != Phase::kBetting) return;
  if (repeats_) return PopDialog::say(kRepeatsText);
  if (chip_ < 0) return PopDialog::say(text::kChooseChip);
  bool placed = place(area, kChipValues[chip()]);
  if (gold() < kChipValues[0] * table_->GetMaxStakeMultiple()) {
    openStore(kShortOfGold);
  } else if (!placed) {
    PopDialog::say(kLimitText);
  }
}

// The gold must cover the stakes several times, since a lost bet costs up to three times its stake.
bool GameOxHundredView::canPlace(int64_t value) const {
  return (hidden_ + value) * table_->GetMaxStakeMultiple() <= gold() + hidden_;
}

bool GameOxHundredView::place(int area, int64_t value) {
  if (!canPlace(value)) return false;
  flyCoins(get("Btn_HOx_Chip_{}", chip())->toScreen({44, 44}), area, 1 + Random::below(5));
  own_[area] += value;
  hidden_ += value;
  showGold();
  showBets(area);
  updateChips();
  return true;
}

void GameOxHundredView::clearBets() {
  last_ = own_;
  own_ = crowd_ = {};
  hidden_ = 0;
  showGold();
  int64_t total = std::accumulate(last_.begin(), last_.end(), int64_t{0});
  bool isTooDear = gold() < total * table_->GetMaxStakeMultiple();
  if (repeats_ && isTooDear) PopDialog::say(text::kTooLittleGold);
  if (total == 0 || isTooDear) repeats_ = false;
  get<CheckBox>("CheckBox_HOx_Hook")->setSelected(repeats_);
  for (int area = 0; area < kAreas; ++area) {
    get("Panel_HOx_Coins{}", area)->removeAll();
    get("Img_HOx_Won{}", area)->setVisible(false);
    get("Label_HOx_Pay{}", area)->setVisible(false);
    get("Btn_HOx_AreaScore{}", area)->setColor({255, 255, 255});
    showBets(area);
  }
}

void GameOxHundredView::repeatBets() {
  for (int area = 0; area < kAreas; ++area)
    if (last_[area] > 0) place(area, last_[area]);
  if (gold() < kChipValues[0] * table_->GetMaxStakeMultiple()) openStore(kShortOfGold);
}

// While bets are repeated the player makes no others: there must be some, and gold for all of them.
void GameOxHundredView::switchRepeat(bool on) {
  bool laysAgain = phase_ == Phase::kBetting && own_ == Stakes{};
  const Stakes& again = laysAgain ? last_ : own_;
  int64_t total = std::accumulate(again.begin(), again.end(), int64_t{0});
  repeats_ = on && total > 0 && (!laysAgain || canPlace(total));
  if (repeats_ && laysAgain) repeatBets();
  if (repeats_ == on) return;
  get<CheckBox>("CheckBox_HOx_Hook")->setSelected(false);
  PopDialog::say(total > 0 ? text::kTooLittleGold : text::kBetFirst);
}

void GameOxHundredView::chooseChip(int chip) {
  if (phase_ != Phase::kBetting || !canPlace(kChipValues[chip])) return;
  chip_ = chip;
  write(get("Label_HOx_Message"), FileString::getStringByID(kPlaceText));
  updateChips();
}

// While the chosen chip is too dear, the next smaller one takes its place.
int GameOxHundredView::chip() const {
  int affordable = chip_;
  while (affordable > 0 && !canPlace(kChipValues[affordable])) --affordable;
  return affordable;
}

void GameOxHundredView::updateChips() {
  for (int i = 0; i < kChips; ++i) {
    bool open = phase_ == Phase::kBetting && canPlace(kChipValues[i]);
    get("Btn_HOx_Chip_{}", i)->setBright(open);
    get("Img_HOx_Chosen{}", i)->setVisible(open && i == chip());
  }
}

// The crowd comes closer to its goal with each bet.
void GameOxHundredView::crowdBets(float) {
  if (phase_ != Phase::kBetting || countdown_ == 0) return;
  for (int area = 0; area < kAreas; ++area) {
    int64_t bet = (1 + Random::below(10)) * (crowdGoal_[area] - crowd_[area]) / (10 * countdown_);
    if (bet <= 0) continue;
    crowd_[area] = std::min(crowd_[area] + bet, crowdGoal_[area]);
    showBets(area);
    flyCoins(get("Img_HOx_OtherPlay_Bg")->toScreen({80, 24}), area, 1 + Random::below(3));
  }
}

void GameOxHundredView::showBets(int area) {
  write(get("Label_HOx_Total{}", area), thousands(own_[area] + crowd_[area]));
  Widget* plate = get("Img_HOx_Stake_Bg{}", area);
  plate->setVisible(own_[area] > 0);
  write(plate->get("Num_HOx_Stake"), own_[area]);
}

// People come and go.
void GameOxHundredView::updateCrowd(float) {
  write(get("Num_HOx_Others"), table_->GetRandOtherPlayer());
  Scheduler::once({this, &GameOxHundredView::updateCrowd}, static_cast<float>(8 + Random::below(5)));
}

// The coins stay on the area until it wins or loses.
void GameOxHundredView::flyCoins(Vec2 from, int area, int count) {
  Widget* pile = get("Panel_HOx_Coins{}", area);
  for (int i = 0; i < count && pile->children().size() < kMostCoins; ++i) {
    ImageView* coin = ImageView::create("Ox_Coin.png");
    coin->setPosition(pile->toLocal(from));
    Vec2 end = {static_cast<float>(18 + Random::below(194)), static_cast<float>(18 + Random::below(74))};
    coin->run(sequence({delay(0.05f * static_cast<float>(i)), easeOut(moveTo(kCoinFlight, end), 2)}));
    pile->add(coin);
  }
}

void GameOxHundredView::moveCoins(int area, const Widget* target) {
  Widget* pile = get("Panel_HOx_Coins{}", area);
  Vec2 end = pile->toLocal(target->toScreen(target->anchorPoint()));
  int i = 0;
  for (const Ref<Node>& coin : pile->children()) {
    coin->stopAllActions();
    coin->run(sequence(
        {delay(0.015f * static_cast<float>(i++)), easeIn(moveTo(kCoinFlight, end), 2), removeSelf()}));
  }
}

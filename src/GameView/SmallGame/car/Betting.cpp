// The super car's bets: chips on signs, repeated stakes, and what the others at the table bet.

#include <iterator>

#include "GameView/SmallGame/car/CoinTable.h"
#include "GameView/SmallGame/car/SuperCarGameLayer.h"
#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/ui/Widgets.h"
#include "ui/PopDialog.h"

using namespace engine;

namespace KVSuperCarGame {
namespace {

constexpr int kCoinSound = 247;

}  // namespace

void SuperCarGameLayer::betAction(int number) {
  constexpr int kCoins = 5;
  if (phase_ != Phase::kBetting || auto_) return;
  if (gold() <= 0) return openStore(kShortOfGold);
  int chip = rules_->getRatio();
  if (gold() < chip) return PopDialog::say(text::kTooLittleGold);
  int sign = number - 1;
  Stakes stakes = stakes_;
  stakes[sign] += chip;
  totals_[sign] += chip;
  setStakes(stakes);
  showTotals();
  coins_->lay(sign, get("Image_Total_Score")->position(), kCoins);
  SoundHelper::sharedEngine()->playEffect(kCoinSound);
  dropChip();
}

void SuperCarGameLayer::setStakes(const Stakes& stakes) {
  stakes_ = stakes;
  for (int sign = 0; sign < kSigns; ++sign) {
    write(get("AtlasLabel_Win{}", sign + 1), stakes[sign]);
    get("AtlasLabel_Win{}", sign + 1)->setVisible(stakes[sign] > 0);
  }
  showGold();
  showButtons();
}

void SuperCarGameLayer::showTotals() {
  for (int sign = 0; sign < kSigns; ++sign) write(get("AtlasLabel_Bet{}", sign + 1), totals_[sign]);
}

void SuperCarGameLayer::letOthersBet() {
  totals_ = rules_->getTotalBet(stakes_, totals_);
  showTotals();
  for (int sign = 0; sign < kSigns; ++sign) coins_->lay(sign, get("Image_Other_Icon")->position(), 1);
}

void SuperCarGameLayer::changeRatioAction(Widget* button) {
  int chip = std::stoi(button->name().substr(std::string("Button_").size()));
  if (phase_ > Phase::kBetting) return;
  if (chip > kChips[0] && chip > gold()) return PopDialog::say(text::kTooLittleGold);
  rules_->saveRatio(chip);
  auto_ = false;
  showButtons();
}

void SuperCarGameLayer::dropChip() {
  int chip = rules_->getRatio();
  if (chip == kChips[0] || gold() >= chip) return;
  chip = kChips[0];
  for (int smaller : kChips) {
    if (smaller <= gold()) chip = smaller;
  }
  rules_->saveRatio(chip);
  showButtons();
}

void SuperCarGameLayer::showButtons() {
  bool open = phase_ == Phase::kBetting;
  for (int i = 0; i < static_cast<int>(std::size(kChips)); ++i) {
    get("Img_Chosen_{}", i)->setVisible(kChips[i] == rules_->getRatio());
    get("Button_{}", kChips[i])->setBright(open && (i == 0 || kChips[i] <= gold()));
  }
  bool clears = stakes_ != Stakes{};
  write(get("Button_Clear"), FileString::getStringByID(clears ? text::kClear : text::kRepeat));
  get("Button_Clear")->setBright(open && (clears || lastStakes_ != Stakes{}));
  write(get("Button_Hungup"), FileString::getStringByID(auto_ ? text::kStop : text::kAuto));
}

void SuperCarGameLayer::pressClear() {
  if (phase_ != Phase::kBetting) return;
  auto_ = false;
  if (stakes_ != Stakes{}) return setStakes({});
  if (lastStakes_ == Stakes{}) return PopDialog::say(text::kBetFirst);
  if (gold() <= 0) return openStore(kShortOfGold);
  repeatStakes();
}

bool SuperCarGameLayer::repeatStakes() {
  if (gold() < SuperCarGameLogic::getBetScore(lastStakes_)) {
    PopDialog::say(text::kTooLittleGold);
    return false;
  }
  setStakes(lastStakes_);
  for (int sign = 0; sign < kSigns; ++sign) {
    if (stakes_[sign] > 0) coins_->lay(sign, get("Image_Total_Score")->position(), 3);
  }
  return true;
}

// With automatic play every round has the same stakes.
void SuperCarGameLayer::toggleAuto() {
  if (!auto_) {
    if (stakes_ != Stakes{}) lastStakes_ = stakes_;
    const Stakes& repeated = phase_ == Phase::kBetting ? stakes_ : lastStakes_;
    if (repeated == Stakes{}) return PopDialog::say(text::kBetFirst);
  }
  auto_ = !auto_;
  showButtons();
}

}  // namespace KVSuperCarGame

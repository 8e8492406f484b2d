#include "sidegames/stages/TollLayerPrize.h"

#include <algorithm>

#include "core/texts/Texts.h"
#include "sidegames/dice/GoldenFisheryHelper.h"
#include "ui/PopDialog.h"
#include "ui/numbers/GameScoreProxy.h"

namespace {
constexpr int kClaimedText = 600;
}

TollLayerPrize::TollLayerPrize() : Dialog("TollLayerPrize.json") {
  on("Btn_TollPrize", &TollLayerPrize::claim);
}

void TollLayerPrize::fill() {
  prizes_ = GoldenFisheryHelper::share()->stagePrizes();
  setRows("Prize", prizes_.size(), &TollLayerPrize::fillPrize);
}

// Lays the prizes out in centred rows.
void TollLayerPrize::fillPrize(engine::Widget* place, int number) {
  constexpr int kColumns = 4;
  constexpr engine::Vec2 kStep = {142, -128};
  int count = static_cast<int>(prizes_.size());
  int row = number / kColumns;
  int inRow = std::min(count - row * kColumns, kColumns);
  float right = static_cast<float>(number % kColumns) - static_cast<float>(inRow - 1) / 2;
  float down = count > kColumns ? static_cast<float>(row) : 0.5f;
  place->setPosition(place->position() + engine::Vec2{kStep.x * right, kStep.y * down});
  const SeaPrizeInfo& prize = prizes_[number];
  showPicture(place->get("Img_Prize"), SeaPrizeLook::of(prize.type).picture);
  write(place->get("Label_Count"), "x" + std::to_string(prize.count));
}

void TollLayerPrize::claim() {
  SeaPrizes claimed = GoldenFisheryHelper::share()->claimStages();
  PopDialog::say(claimed.empty() ? text::kNothingToday : kClaimedText);
  if (int64_t gold = goldIn(claimed); gold > 0)
    GameScoreProxy::share()->flyScore(GameScoreProxy::ownScore(), gold, true);
  notice::TollOpen.post(0);
  destroy();
}

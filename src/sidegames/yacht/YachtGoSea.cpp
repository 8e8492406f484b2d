#include "sidegames/yacht/YachtGoSea.h"

#include "core/texts/Texts.h"
#include "sidegames/yacht/YachtHelper.h"
#include "ui/PopDialog.h"

using namespace engine;

namespace {

enum Text { kTooSmallText = 609, kBusyText = 610, kNoRodText = 611, kNoYachtText = 612 };

constexpr int kCells = 2 * YachtHelper::kKinds;  // rods, then yachts
constexpr uint8_t kUnfit = 110;                  // opacity

int rods(int kind) {
  return YachtHelper::share()->GetFishingRod(kind);
}

// How many yachts of this kind are in the harbour and can sail.
int yachts(int kind) {
  return static_cast<int>(YachtHelper::share()->GetYachtNum(kind, 1, 0).size());
}

bool hasAnyYacht() {
  for (int kind = 0; kind < YachtHelper::kKinds; ++kind) {
    if (yachts(kind) > 0) return true;
  }
  return false;
}

}  // namespace

YachtGoSea::YachtGoSea() : Dialog("YachtGoSea.json") {
  on("Cell_{}", &YachtGoSea::choose);
  on("Btn_GoSea", &YachtGoSea::start);
}

void YachtGoSea::fill() {
  AutoSetGoSea();
  UpdateYachtGoSea();
}

void YachtGoSea::AutoSetGoSea() {
  for (int kind = YachtHelper::kKinds - 1; kind >= 0; --kind) {
    if (rods(kind) > 0) rod_ = kind;
    if (yachts(kind) > 0 && !YachtHelper::IsTooSmall(room_, kind)) yacht_ = kind;
  }
}

void YachtGoSea::UpdateYachtGoSea() {
  for (int i = 0; i < kCells; ++i) {
    bool isRod = i < YachtHelper::kKinds;
    int kind = i % YachtHelper::kKinds;
    int count = isRod ? rods(kind) : yachts(kind);
    bool fits = count > 0 && (isRod || !YachtHelper::IsTooSmall(room_, kind));
    Widget* cell = get("Cell_{}", i);
    cell->setOpacity(fits ? 255 : kUnfit);
    cell->get("Img_Select_Mark")->setVisible(kind == (isRod ? rod_ : yacht_));
    write(cell->get("AtlasLabel_HaveNum"), "x" + std::to_string(count));
  }
}

void YachtGoSea::choose(int cell) {
  bool isRod = cell < YachtHelper::kKinds;
  int kind = cell % YachtHelper::kKinds;
  if ((isRod ? rods(kind) : yachts(kind)) == 0) return PopDialog::say(text::kNoneLeft);
  if (!isRod && YachtHelper::IsTooSmall(room_, kind)) return PopDialog::say(kTooSmallText);
  (isRod ? rod_ : yacht_) = kind;
  UpdateYachtGoSea();
}

void YachtGoSea::start() {
  if (YachtHelper::share()->GetGoSeaStatus(room_) != YachtHelper::kFree) return PopDialog::say(kBusyText);
  if (rod_ < 0 || rods(rod_) == 0) return PopDialog::say(kNoRodText);
  if (yacht_ < 0 || yachts(yacht_) == 0) return PopDialog::say(hasAnyYacht() ? kTooSmallText : kNoYachtText);
  if (YachtHelper::share()->goToSea(room_, yacht_, rod_)) destroy();
}

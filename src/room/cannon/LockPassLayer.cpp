#include "room/cannon/LockPassLayer.h"

#include "core/CGlobalUnits.h"
#include "engine/action/Action.h"
#include "progression/vip/CannonLooks.h"
#include "server/cannons/RoomPrices.h"
#include "ui/GameHelper.h"
#include "ui/PopDialog.h"
#include "ui/SocketSink.h"

using namespace engine;

namespace {

constexpr int kOneAfterTheOtherText = 24;
constexpr float kFlash = 0.3f;  // s

// The cannons that are still locked, in order.
std::vector<const UnLockCannon*> lockedAbove(uint16_t cannon) {
  std::vector<const UnLockCannon*> locked;
  for (const UnLockCannon& entry : RoomPrices::cannons) {
    if (entry.cannon > cannon) locked.push_back(&entry);
  }
  return locked;
}

}  // namespace

LockPassLayer::LockPassLayer() : Dialog("LockPassLayer.json") {
  on("Cell", &LockPassLayer::unlock);
}

void LockPassLayer::fill() {
  UpdateScollView();
}

void LockPassLayer::UpdateScollView() {
  size_t count = lockedAbove(unlocked_).size();
  setRows("Cell", count, &LockPassLayer::fillCell);
  get("Label_Empty")->setVisible(count == 0);
}

void LockPassLayer::fillCell(Widget* cell, int number) {
  const UnLockCannon& entry = *lockedAbove(unlocked_)[static_cast<size_t>(number)];
  write(cell->get("Num_Cannon"), entry.cannon);
  write(cell->get("Num_Level"), entry.level);
  write(cell->get("Num_Gems"), entry.pearls);
  write(cell->get("Num_Gold"), entry.gold);
  auto barrels = static_cast<uint8_t>(GameHelper::GetBarrelCount(entry.cannon) - 1);
  showPicture(cell->get("Img_Cannon"), CannonLooks::GetCannonImgName(g_GlobalUnits.chair, barrels, 0));
  Widget* rim = cell->get("Img_Next");
  rim->setVisible(number == 0);
  if (number == 0) rim->run(forever(sequence({engine::fadeOut(0.5f), delay(0.1f), engine::fadeIn(0.5f)})));
}

void LockPassLayer::unlock(int number) {
  if (number != 0 || !room_) return PopDialog::say(kOneAfterTheOtherText);
  const UnLockCannon* next = RoomPrices::getNextLockCannon(unlocked_);
  if (next && !opens_) room_->SendLockCannon(next->cannon, next->pearls, next->level, next->gold);
}

// The cell shakes off its lock before the next one takes its place.
void LockPassLayer::LockCannon(uint16_t cannon) {
  unlocked_ = cannon;
  opens_ = true;
  get("Img_Cannon")->run(spawn({scaleTo(kFlash, 2), engine::fadeOut(kFlash)}));
  get("Cell")->run(sequence({rotateTo(0.13f, 5), rotateTo(0.18f, -7), rotateTo(0.3f, 0),
                             call({this, &LockPassLayer::RemoveLockCannon})}));
}

void LockPassLayer::RemoveLockCannon() {
  opens_ = false;
  UpdateScollView();
}

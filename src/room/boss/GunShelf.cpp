#include "room/boss/GunShelf.h"

#include "engine/action/Action.h"
#include "engine/base/Text.h"
#include "engine/ui/PageView.h"
#include "progression/vip/CannonWardrobe.h"
#include "room/boss/BossTexts.h"
#include "room/boss/Notices.h"
#include "sidegames/boss/BossGunHelper.h"
#include "sidegames/boss/BossHelper.h"
#include "ui/PopDialog.h"
#include "ui/Widgets.h"

using namespace engine;

namespace {

constexpr Color kPayable = {255, 228, 90};
constexpr Color kTooDear = {150, 160, 175};
constexpr Color kOwned = {255, 255, 255};
constexpr Color kForeign = {90, 100, 120};
constexpr float kRise = 190;  // points from the cannons up to the open shelf

bool isOwned(const BossGunInfo& gun) {
  return CannonWardrobe::share()->GetIsHaveNewGun(gun.iGunID);
}

bool isUsed(int bet) {
  for (int slot = 0; slot < BossGunHelper::kSlots; ++slot) {
    if (BossGunHelper::share()->GetGunBetScore(slot) == bet) return true;
  }
  return false;
}

// Whether the fight has begun. Until it is over, only a player who can't pay his stake any more may change
// cannons.
bool isFighting() {
  BossHelper* bosses = BossHelper::share();
  PersonBossInfo boss = bosses->GetSingleBossInfo(bosses->GetBossGameToll());
  return boss.iAttackCount != boss.iMaxAttackCount && boss.iCurrenLife != 0;
}

// Why the cannon at that place of the shelf can't stand on the slot; 0 when it can.
int refusal(int slot, int place) {
  BossGunHelper* guns = BossGunHelper::share();
  if (isFighting() && guns->IsGunBet(-1, 0)) return BossText::NotNow;
  if (place == 0) {
    if (slot == BossGunHelper::kMiddle) return BossText::MiddleStays;
    return guns->GetGunBetScore(slot) == 0 ? BossText::EmptyAlready : 0;
  }
  BossGunInfo gun = guns->GetBossGunInfo_Pos(place);
  if (!isOwned(gun)) return BossText::NotYours;
  if (isUsed(gun.iBetScore)) return BossText::StandsAlready;
  return guns->IsGunBet(slot, gun.iBetScore) ? 0 : BossText::StakeTooHigh;
}

}  // namespace

GunShelf::GunShelf(LayoutGroup* layout) : layout_(layout) {
  layout->on("Btn_Gun_{}", this, &GunShelf::choose);
  layout->on("Btn_Left", this, &GunShelf::pageBack);
  layout->on("Btn_Right", this, &GunShelf::pageOn);
}

void GunShelf::tap(int slot) {
  bool isHere = open_ && slot == slot_;
  slot_ = slot;
  if (isHere) return close();
  update();
  if (!open_) show(true);
  Touches::endQuickTaps();  // a second tap would close it again
}

void GunShelf::close() {
  if (open_) show(false);
}

void GunShelf::show(bool open) {
  constexpr float kTime = 0.4f;
  open_ = open;
  Widget* shelf = layout_->root()->get("Img_GunInfo");
  shelf->run(easeBackOut(spawn({scaleTo(kTime, open ? 1 : 0), moveBy(kTime, {0, open ? kRise : -kRise})})));
}

void GunShelf::update() {
  BossGunHelper::share()->SortBossGun();
  Widget* root = layout_->root();
  Widget* pointer = root->get("Image_57");
  float cannon = root->get(numbered("Btn_Cannon_{}", slot_))->position().x;
  pointer->setPosition({cannon - root->get("Img_GunInfo")->position().x, pointer->position().y});
  for (int place = 1; place <= BossGunHelper::kGuns; ++place) fillItem(place);
}

void GunShelf::fillItem(int place) {
  BossGunInfo gun = BossGunHelper::share()->GetBossGunInfo_Pos(place);
  Widget* item = layout_->root()->get(numbered("Btn_Gun_{}", place));
  // There is no way to get this cannon: only a player who owns it already sees it.
  constexpr int kFestivalCannon = 6;
  showButton(item, gun.iGunID != kFestivalCannon || isOwned(gun));
  Widget* icon = item->get("Img_GunIcon");
  Widget* price = item->get("Label_GunNum");
  bool isPayable = isOwned(gun) && BossGunHelper::share()->IsGunBet(slot_, gun.iBetScore);
  showPicture(icon, format("GunVip_%d_3.png", gun.iGunID));
  icon->setColor(isOwned(gun) ? kOwned : kForeign);
  write(price, grouped(gun.iBetScore));
  price->setColor(isPayable ? kPayable : kTooDear);
}

void GunShelf::choose(int place) {
  if (int text = refusal(slot_, place); text != 0) {
    PopDialog::say(text);
    return;
  }
  BossGunHelper* guns = BossGunHelper::share();
  guns->SetGunBetScore(slot_, place == 0 ? 0 : guns->GetBossGunInfo_Pos(place).iBetScore);
  notice::ChangeBossGun.post(int{slot_});
  update();
}

void GunShelf::pageBack() {
  auto* pages = layout_->root()->get<PageView>("PageView_24");
  if (pages->currentPage() == 0) return PopDialog::say(BossText::FirstPage);
  pages->scrollToPage(pages->currentPage() - 1);
}

void GunShelf::pageOn() {
  auto* pages = layout_->root()->get<PageView>("PageView_24");
  if (pages->currentPage() == pages->count() - 1) return PopDialog::say(BossText::LastPage);
  pages->scrollToPage(pages->currentPage() + 1);
}

#include "room/cannon/SelectCannonLayer.h"

#include "activities/calendar/HolidayActiveHelper.h"
#include "activities/list/HolidayActiveLayer.h"
#include "core/CGlobalUnits.h"
#include "core/Notices.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/ui/Button.h"
#include "engine/ui/ListView.h"
#include "progression/vip/CannonWardrobe.h"
#include "progression/vip/VipLevelHelper.h"
#include "rewards/prizes/CannonNames.h"
#include "room/Notices.h"
#include "server/PanStatisticsHelper.h"
#include "store/cannons/GunStoreDialog.h"
#include "store/vip/VipDialog.h"
#include "ui/PopDialog.h"

using namespace engine;

namespace {

constexpr int kKinds = 25;
constexpr int kLastVipKind = 5;
constexpr int kEventKind = 6;
constexpr int kFirstSold = 15;
constexpr int kLastSold = 18;
constexpr int kWithoutEvent = 13;
constexpr int kInBossShop = 12;

constexpr int kInUseText = 500;
constexpr int kChooseText = 501;
constexpr int kLockedText = 502;
constexpr int kEventTaskText = 493;
constexpr int kNoEventText = 599;
constexpr int kBossShopText = 3305;
constexpr int kCannonUse = 1506;  // in the usage counters

// The dialog can't lead the player to these cannons, so it hides those that he doesn't own.
bool isRare(int kind) {
  return kind == kEventKind || kind == kWithoutEvent || kind > kLastSold;
}

// The open event in which the cannon can be won; -1 = none is open.
int eventOf(int kind) {
  constexpr struct {
    int kind;
    event::Number event;
  } kWays[] = {{7, event::kPlantATree}, {7, event::kShotsPay},     {8, event::kDigForGems},
               {8, event::kLuckyWheel}, {9, event::kFlowers},      {9, event::kGoldBack},
               {10, event::kStarTime},  {11, event::kDragonBoats}, {11, event::kCrazyWheel},
               {12, event::kHarbour},   {14, event::kNavyDay},     {14, event::kPackADay}};
  for (const auto& way : kWays) {
    if (way.kind == kind && HolidayActiveHelper::share()->IsOpenHolidayActive(way.event)) return way.event;
  }
  return -1;
}

enum State { kLocked, kSelectable, kInUse };

CannonWardrobe* cannons() {
  return CannonWardrobe::share();
}

bool isOwned(int kind) {
  if (kind >= kEventKind) return cannons()->GetIsHaveNewGun(kind);
  return VipLevelHelper::share()->getVipLevel() >= SelectCannonLayer::GetGunVip(kind);
}

State stateOf(int kind) {
  if (!isOwned(kind)) return kLocked;
  return kind == cannons()->GetCurrenCannonLevel(g_GlobalUnits.chair) ? kInUse : kSelectable;
}

}  // namespace

SelectCannonLayer::SelectCannonLayer() : Dialog("SelectCannonLayer.json") {
  closeBy("Btn_SelectCannon_Close");
  on("Cell_SelectCannon_{}", &SelectCannonLayer::choose);
  on("Btn_SelectCannon_Status{}", &SelectCannonLayer::choose);
  notice::PayAddScore.listen({this, &SelectCannonLayer::onPaid});
  notice::SetGunTaskStatus.listen({this, &SelectCannonLayer::UpdateSelectCannonLayer});
}

int SelectCannonLayer::GetGunVip(int kind) {
  constexpr int kLevels[] = {0, 1, 3, 5, 7, 9, 0};
  return kind >= 0 && kind <= kEventKind ? kLevels[kind] : 9;
}

void SelectCannonLayer::fill() {
  for (int kind = 0; kind < kKinds; ++kind)
    write(get("Cell_SelectCannon_{}", kind)->get("Label_Str_name"), GetBossGunNameText(kind));
  // The cannons that the player owns come first.
  auto* list = get<ListView>("ListView_SelectCannonLayer");
  for (int kind = 0; kind < kKinds; ++kind) {
    if (isOwned(kind)) continue;
    Ref<Widget> cell = get("Cell_SelectCannon_{}", kind);
    list->removeItem(list->indexOf(cell.get()));
    cell->setVisible(!isRare(kind));
    cell->setEnabled(cell->isVisible());
    cell->isVisible() ? list->take(cell.get()) : root()->add(cell.get());
  }
  UpdateSelectCannonLayer();
}

void SelectCannonLayer::UpdateSelectCannonLayer() {
  if (HolidayActiveHelper::share()->IsSetGunTaskStatus()) PopDialog::say(text::kEventCannonOver);
  constexpr int kTexts[] = {kLockedText, kChooseText, kInUseText};
  for (int kind = 0; kind < kKinds; ++kind) {
    State state = stateOf(kind);
    auto* status = get<Button>("Btn_SelectCannon_Status{}", kind);
    status->setPicture("Btn_SelectCannon_" + std::to_string(state) + ".png");
    status->setTouchable(state != kInUse);
    write(status->get("Label_Status"), FileString::getStringByID(kTexts[state]));
  }
}

void SelectCannonLayer::choose(int kind) {
  if (isOwned(kind)) return ChangeCannon(kind);
  if (kind <= kLastVipKind) return parent()->add(VipDialog::create());
  if (kind == kEventKind) return PopDialog::say(kEventTaskText);
  if (kind >= kFirstSold) return parent()->add(GunStoreDialog::create());
  if (kind == kWithoutEvent) return;
  int event = eventOf(kind);
  if (event != -1) return parent()->add(HolidayActiveLayer::create(event));
  PopDialog::say(kind == kInBossShop ? kBossShopText : kNoEventText);
}

void SelectCannonLayer::ChangeCannon(int kind) {
  if (stateOf(kind) == kInUse) return;
  cannons()->SetCurrenCannonLevel(g_GlobalUnits.chair, kind);
  notice::ChangeCannon.post(kind);
  PanStatisticsHelper::share()->useFunction(kCannonUse, 0);
  destroy();
}

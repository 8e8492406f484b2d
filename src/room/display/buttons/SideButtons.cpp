#include "room/display/buttons/SideButtons.h"

#include "activities/gemladder/ActivityRewardHelper.h"
#include "core/CGlobalUnits.h"
#include "core/DateHelper.h"
#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "engine/action/Action.h"
#include "engine/scene/DigitLabel.h"
#include "engine/scene/Sprite.h"
#include "progression/freegold/purse/MorrowPurseHelper.h"
#include "progression/tasks/ThroughTaskHelper.h"
#include "progression/vip/VipLevelHelper.h"
#include "rewards/Waiting.h"
#include "room/cannon/GunLayer.h"
#include "room/display/RoomTexts.h"
#include "room/display/UIGameLayer.h"
#include "room/display/buttons/DisplayButton.h"
#include "room/display/tasks/EventCard.h"
#include "server/ServerConfig.h"
#include "sidegames/drill/DrillHelper.h"
#include "store/purchase/PurchaseMarks.h"
#include "ui/Widgets.h"

using namespace engine;

namespace {

constexpr float kFromSide = 45;
constexpr float kRow = 85;  // from button to button
constexpr float kLowestLeft = 200;
constexpr int kPowerRoom = 5;

// Where the buttons around the cannon stand, counted from it.
struct Function {
  int tag;
  const char* picture;
  int caption;
  Vec2 place;
};
constexpr Function kFunctions[] = {
    {SideButtons::kChangeCannon, "Btn_GameView_ChangeCannon.png", RoomText::ChangeCannon, {-82, 104}},
    {SideButtons::kMyBag, "Btn_GameView_MyBag.png", RoomText::MyBag, {0, 180}},
    {SideButtons::kAutoFire, "Btn_GameView_AutoFire.png", RoomText::AutoFire, {82, 104}},
    {SideButtons::kStopFire, "Btn_GameView_StopFire.png", RoomText::StopFire, {82, 104}}};
constexpr float kUnfold = 0.4f;  // s

}  // namespace

SideButtons::SideButtons(UIGameLayer* display)
    : display_(display),
      speeds_(new FlyOutRow(display, kFireSpeed)),
      powers_(new FlyOutRow(display, kPower)),
      amusement_(new FlyOutRow(display, kAmusement)),
      welfare_(new FlyOutRow(display, kWelfare)),
      settings_(new FlyOutRow(display, kSettings, 70, 0.2f)),
      events_(new FlyOutRow(display, kEvents)) {
  notice::SecondPassed.listen({this, &SideButtons::isHint});
}

Menu* SideButtons::button(int tag) const {
  return dynamic_cast<Menu*>(display_->child(tag));
}

Menu* SideButtons::add(int tag, const std::string& picture, Vec2 place, int caption, float scale) {
  Menu* made = display_->CustomButton(picture, place, tag);
  DisplayButton::item(made)->setScale(scale);
  if (caption != 0) DisplayButton::setCaption(made, FileString::getStringByID(caption));
  display_->add(made, 2);
  return made;
}

void SideButtons::draw() {
  drawLeft();
  drawRight();
  settings_->liftAboveSeats();
  isHint();
}

void SideButtons::drawLeft() {
  bool ordinary = g_GlobalUnits.room < ThroughTaskHelper::kFirstOfMap;
  float y = kLowestLeft;
  auto next = [&] {
    Vec2 place = {display_->offLeft(kFromSide), display_->offBottom(y)};
    y += kRow;
    return place;
  };
  if (ordinary) add(kProps, "Btn_GameView_Prop.png", next(), RoomText::Props, 0.88f);
  add(kFireSpeed, "Btn_Public_Skill_2.png", next(), RoomText::FireSpeed, 0.75f);

  if (ActivityRewardHelper::share()->isOpen())
    add(kRecharge, "Btn_GameView_ActivityReward.png", next(), RoomText::Recharge);

  Vec2 gifts = next();
  Sprite* halo = Sprite::create("Action_LiBaoUI_Bg.png");
  halo->setScale(0.8f);
  halo->setPosition(gifts);
  halo->run(forever(rotateBy(8, 360)));
  display_->add(halo, 1);
  add(kGiftBags, "Action_LiBaoUI.png", gifts, RoomText::GiftBags);
  if (!PurchaseMarks::share()->getFirstOne())
    add(kFirstPurchase, "Action_NepPlayBag.png", next(), RoomText::FirstPurchase);
}

void SideButtons::drawRight() {
  bool ordinary = g_GlobalUnits.room <= 5;
  float y = 495;
  auto next = [&] {
    Vec2 place = {display_->offRight(-kFromSide), display_->offBottom(y)};
    y -= kRow;
    return place;
  };
  add(kSettings, "newUI_BtnSet.png", next(), 0);
  add(kEvents, "Btn_GameView_Prize.png", next(), RoomText::Events);
  if (ordinary) add(kAmusement, "Btn_GameView_YuLeChang.png", next(), RoomText::Amusement);
  add(kWelfare, "Btn_GameView_Welfare.png", next(), RoomText::Welfare);
  add(kTimedBag, "Btn_GameView_Item_69.png", next(), 0);
}

void SideButtons::closeRows() {
  for (FlyOutRow* row : {speeds_.get(), powers_.get(), amusement_.get(), welfare_.get(), events_.get()})
    row->close();
}

void SideButtons::toggle(FlyOutRow& row, const std::vector<FlyOutRow::Item>& items) {
  bool open = !row.isOpen();
  closeRows();
  if (open) row.open(items);
}

// The same button five times, numbered from 1.
void SideButtons::toggleFive(FlyOutRow& row, int firstTag, const char* picture) {
  std::vector<FlyOutRow::Item> items(5, {firstTag, picture, 0, 0.65f});
  for (int i = 0; i < 5; ++i) items[i].tag += i;
  toggle(row, items);
  for (int i = 0; i < 5; ++i) {
    if (Menu* made = button(firstTag + i)) DisplayButton::setCount(made, i + 1);
  }
}

bool SideButtons::pressRow(int tag) {
  switch (tag) {
    case kFireSpeed:
      toggleFive(*speeds_, kFirstSpeed, "Btn_Public_Skill_2.png");
      return true;
    case kPower:
      if (g_GlobalUnits.room == kPowerRoom) toggleFive(*powers_, kFirstPower, "Btn_Public_Skill_7.png");
      return true;
    case kAmusement: {
      std::vector<FlyOutRow::Item> games = {{kRaffle, "Btn_GameView_Item_17.png", RoomText::Raffle},
                                            {kDrill, "Btn_GameView_Item_65.png", RoomText::Drill},
                                            {kYachts, "Btn_GameView_Item_85.png", RoomText::Yachts},
                                            {kBossRoom, "Btn_GameView_Item_84.png", RoomText::Boss}};
      if (!ServerConfig::share()->GetChannelCfg().bIsOpenBoss) games.pop_back();
      toggle(*amusement_, games);
      isHint();
      return true;
    }
    case kWelfare:
      toggle(*welfare_, {{kFreeGold, "Btn_GameView_Item_70.png", RoomText::FreeGold},
                         {kAchievements, "Btn_GameView_Item_149.png", RoomText::Medals},
                         {kPurse, "Btn_GameView_Item_66.png", RoomText::Purse}});
      isHint();
      return true;
    case kSettings:
      showSettings(!settings_->isOpen());
      return true;
    default:
      return false;
  }
}

// The card of an event makes room for the settings.
void SideButtons::showSettings(bool open) {
  if (open == settings_->isOpen()) return;
  if (Node* card = display_->child(EventCard::kTag)) card->setVisible(!open);
  if (!open) return settings_->close();
  std::vector<FlyOutRow::Item> items;
  for (int i = 0; i < 5; ++i) items.push_back({kService + i, numbered("Btn_ShowSetBtn_{}.png", i), 0, 0.55f});
  items.push_back({kHelp, "Btn_ShowSetBtn_6.png", 0, 0.55f});
  settings_->open(items);
  markSwitches();
}

// A stroke lies over the sign of what is switched off.
void SideButtons::markSwitches() {
  constexpr int kMarkTag = 184;
  auto mark = [this](int tag, bool on) {
    Menu* of = settings_->button(tag);
    if (!of) return;
    MenuItem* item = DisplayButton::item(of);
    if (!item->child(kMarkTag)) {
      Sprite* stroke = Sprite::create("Btn_ShowSetBtn_5.png");
      stroke->setPosition({60, 60});
      item->add(stroke, 1, kMarkTag);
    }
    item->child(kMarkTag)->setVisible(!on);
  };
  mark(kMusic, SoundHelper::bOpenMusic());
  mark(kEffects, SoundHelper::bOpenEffect());
}

// --- Around the cannon ---

void SideButtons::createFunctions() {
  Vec2 cannon = display_->guns()->GetSelfBasePoint();
  for (const Function& function : kFunctions) {
    Menu* made = add(function.tag, function.picture, cannon, function.caption);
    made->setZ(10);
    DisplayButton::item(made)->setScale(0);
    DisplayButton::show(made, false);
  }
}

void SideButtons::PlayVipFunctionAni(bool open) {
  if (functionsOpen_ == open) return;
  if (!button(kChangeCannon)) createFunctions();
  functionsOpen_ = open;
  Vec2 cannon = display_->guns()->GetSelfBasePoint();
  for (const Function& function : kFunctions) {
    Menu* made = button(function.tag);
    MenuItem* item = DisplayButton::item(made);
    made->stopAllActions();
    item->stopAllActions();
    if (open) {
      made->run(easeBackOut(moveTo(kUnfold, cannon + function.place)));
      item->run(easeBackOut(scaleTo(kUnfold, 1)));
    } else {
      made->run(moveTo(kUnfold, cannon));
      item->run(scaleTo(kUnfold, 0));
    }
    DisplayButton::show(made, true);
    made->setEnabled(open);
  }
  showAutoFire(display_->isAutoFire());
}

void SideButtons::showAutoFire(bool on) {
  Menu* start = button(kAutoFire);
  Menu* stop = button(kStopFire);
  if (!start || !stop) return;
  start->setVisible(!on);
  stop->setVisible(on);
  start->setEnabled(!on && functionsOpen_);
  stop->setEnabled(on && functionsOpen_);
}

void SideButtons::selectQuick(int speed) {
  g_GlobalUnits.fireSpeed = static_cast<uint16_t>(std::min<int>(speed, CGlobalUnits::kFastestFire));
  if (Menu* shown = button(kFireSpeed)) DisplayButton::setCount(shown, g_GlobalUnits.fireSpeed + 1);
  if (display_->isAutoFire()) display_->guns()->startauto();
}

// --- Red dots ---

void SideButtons::isHint() {
  auto dot = [this](int tag, bool on) {
    if (Menu* of = button(tag)) DisplayButton::setDot(of, on);
  };
  bool purse =
      VipLevelHelper::share()->getVipLevel() >= 1 && MorrowPurseHelper::share()->IsGetMorrowPurseScore();
  bool sign = Waiting::signIn();
  bool medal = Waiting::medal();
  bool yacht = Waiting::yacht();
  dot(kRecharge, ActivityRewardHelper::share()->IsGetActiveTaskPrize());
  dot(kGiftBags, Waiting::offer());
  dot(kEvents, Waiting::event());
  dot(kAmusement, yacht);
  dot(kYachts, yacht);
  dot(kFreeGold, sign);
  dot(kAchievements, medal);
  dot(kPurse, purse);
  dot(kWelfare, sign || medal || purse);
  showFreeDrills();
}

void SideButtons::showFreeDrills() {
  Menu* drill = button(kDrill);
  if (!drill) return;
  int count = 0;
  for (int kind = 0; kind < DrillHelper::kKinds; ++kind) count += DrillHelper::getVouchers(kind);
  DisplayButton::setBead(drill, count);
}

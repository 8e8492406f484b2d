#include "room/display/buttons/PropRow.h"

#include <utility>

#include "core/texts/Texts.h"
#include "engine/action/Action.h"
#include "engine/animation/Armature.h"
#include "engine/base/Scheduler.h"
#include "engine/scene/Sprite.h"
#include "room/Notices.h"
#include "room/display/UIGameLayer.h"
#include "room/display/buttons/DisplayButton.h"
#include "room/display/buttons/SideButtons.h"
#include "room/sea/TideLayer.h"
#include "room/skills/Skill.h"
#include "room/skills/SubmarineLayer.h"
#include "ui/PopDialog.h"
#include "ui/Widgets.h"
#include "ui/scene/GameScene.h"

using namespace engine;

namespace {

constexpr int kBoxes = 4;
constexpr int kSubmarines = 3;

constexpr const char* kRockets[kBoxes] = {"muxiang", "huangtongxiang", "baiyinxiang", "huangjinxiang"};
const Vec2 kMiddle = {kDesignWidth / 2, kDesignHeight / 2};
constexpr float kThrow = 0.5f;      // s
constexpr float kRocket = 0.26f;    // s, until it explodes
constexpr float kExplosion = 0.3f;  // s, until it catches the fish

PropType propOf(int tag) {
  int place = tag - SideButtons::kFirstProp;
  return place < kBoxes ? prop::kFirstBoxBomb + place : prop::kFirstSubmarine + place - kBoxes;
}

}  // namespace

PropRow::PropRow(UIGameLayer* display, SubmarineLayer* submarine)
    : display_(display), submarine_(submarine), row_(new FlyOutRow(display, SideButtons::kProps)) {
  notice::UpdateBoxBombCount.listen({this, &PropRow::showCounts});
  notice::UpdateSubmareneCount.listen({this, &PropRow::showCounts});
}

bool PropRow::press(int tag) {
  if (tag == SideButtons::kProps) {
    showProp(!isOpen());
  } else if (tag >= SideButtons::kFirstProp && tag < SideButtons::kFirstProp + kBoxes) {
    BoxBombAni(tag - SideButtons::kFirstProp);
  } else if (tag >= SideButtons::kFirstProp + kBoxes && tag <= SideButtons::kLastProp) {
    useNewPropSkill(tag - SideButtons::kFirstProp - kBoxes);
  } else {
    return false;
  }
  return true;
}

void PropRow::showProp(bool open) {
  if (open == isOpen()) return;
  Skill* ban = display_->getSkill(SkillKind::kCannonBan);
  if (ban) ban->slide(open, static_cast<float>(kBoxes + kSubmarines + 1) * 75);
  if (!open) return row_->close();
  std::vector<FlyOutRow::Item> items;
  for (int i = 0; i < kBoxes; ++i)
    items.push_back({SideButtons::kFirstProp + i, numbered("Img_UserInfo_Box{}.png", i), 0, 0.75f});
  for (int i = 0; i < kSubmarines; ++i)
    items.push_back(
        {SideButtons::kFirstProp + kBoxes + i, numbered("Img_UserInfo_Submarine_{}.png", i), 0, 0.8f});
  row_->open(items, ban ? 1 : 0);
  showCounts();
}

void PropRow::showCounts() {
  for (int tag = SideButtons::kFirstProp; tag <= SideButtons::kLastProp; ++tag) {
    if (auto* button = dynamic_cast<Menu*>(display_->child(tag)))
      DisplayButton::setStock(button, countLeft(propOf(tag)));
  }
}

// A prop on its way stays in the bag until it takes effect: if the game ends before that, the player still
// has it.
int PropRow::countLeft(PropType kind) const {
  bool isOnItsWay =
      kind == prop::kFirstBoxBomb + boxInFlight_ || submarine_->isStillInBag(kind - prop::kFirstSubmarine);
  return SkillPropHelper::share()->GetPropCount(kind) - isOnItsWay;
}

// --- Boxes ---

void PropRow::BoxBombAni(int box) {
  if (boxInFlight_ != kNoBox) return;
  if (TideLayer::isSeaEmpty()) return display_->tideNotice();
  if (countLeft(prop::kFirstBoxBomb + box) < 1) return PopDialog::say(text::kNoneLeft);
  boxInFlight_ = box;
  Sprite* flying = Sprite::create("Img_UserInfo_Box" + std::to_string(box) + ".png");
  flying->setPosition(display_->child(SideButtons::kProps)->position());
  flying->run(rotateBy(kThrow, 540));
  flying->run(sequence({bezierTo(kThrow, {200, 700}, {500, 450}, kMiddle),
                        call({this, &PropRow::BoxBombAniFinish}), removeSelf()}));
  display_->add(flying, 100);
  showCounts();
  showProp(false);
}

void PropRow::BoxBombAniFinish() {
  display_->playOnce("huojian", kRockets[boxInFlight_], kMiddle - Vec2{0, 100});
  Scheduler::once({this, &PropRow::huojianTime}, kRocket);
}

void PropRow::huojianTime(float) {
  display_->playOnce("BJBB", "BJBB", kMiddle);
  Scheduler::once({this, &PropRow::BJBBTime}, kExplosion);
}

void PropRow::BJBBTime(float) {
  notice::huojianFinish.post(std::exchange(boxInFlight_, kNoBox));
}

// --- Submarines ---

void PropRow::useNewPropSkill(int submarine) {
  if (!submarine_ || !submarine_->getCanUseSkill()) return;
  if (TideLayer::isNear()) return display_->tideNotice();  // submarines take longer than a box
  if (countLeft(prop::kFirstSubmarine + submarine) < 1) return PopDialog::say(text::kNoneLeft);
  submarine_->createSkill(submarine);
  showCounts();
  showProp(false);
}

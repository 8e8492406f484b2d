#include "progression/bag/UsePropLayer.h"

#include "core/texts/FileString.h"
#include "progression/bag/PropLook.h"
#include "server/Talk.h"
#include "ui/PopDialog.h"
#include "ui/numbers/GameScoreProxy.h"

namespace {

constexpr int kSkillsText = 187;
constexpr int kGoldText = 188;
constexpr int kVipPackText = 189;
constexpr int kLotteryText = 190;

std::string textOf(const PropUsedRecord& used) {
  if (used.prop == prop::kSkillPackage) {
    return FileString::getStringByID(kSkillsText, {used.skillPackages, used.skillPackages});
  }
  if (used.lotteryProps > 0) return FileString::getStringByID(kLotteryText, {used.lotteryProps});
  if (used.skillPackages == 0) return FileString::getStringByID(kGoldText, {used.gold});
  return FileString::getStringByID(kVipPackText, {used.gold, used.skillPackages, used.skillPackages});
}

}  // namespace

UsePropLayer::UsePropLayer() : Dialog("UsePropLayer.json") {
  closeBy("Btn_UsePropLayer_Close");
  on("Btn_UsePropLayer_Use", &UsePropLayer::use);
  overhear(&UsePropLayer::used);
}

void UsePropLayer::fill() {
  PropLook look = PropLook::of(type_);
  showPicture(get("Img_Icon"), look.picture);
  write(get("Label_Describe"), FileString::getStringByID(look.text));
  engine::Widget* button = get("Btn_UsePropLayer_Use");
  // Without a button, the text moves to the middle of the space below the picture.
  if (!PropLook::canBeOpened(type_))
    get("Label_Describe")->setPosition(get("Label_Describe")->position() - engine::Vec2{0, 36});
  bool hasOne = SkillPropHelper::share()->GetPropCount(type_) > 0;
  button->setVisible(PropLook::canBeOpened(type_));
  button->setTouchable(PropLook::canBeOpened(type_) && hasOne);
  button->setBright(hasOne);
}

void UsePropLayer::use() {
  ask(UsePropRequest{type_});
}

void UsePropLayer::used(const PropUsedRecord& used) {
  if (used.gold > 0) GameScoreProxy::share()->flyScore(GameScoreProxy::ownScore(), used.gold, true);
  PopDialog::createSimpleMsg(textOf(used));
  destroy();
}

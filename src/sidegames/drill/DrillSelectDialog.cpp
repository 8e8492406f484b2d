#include "sidegames/drill/DrillSelectDialog.h"

#include "core/SoundHelper.h"
#include "core/texts/Texts.h"
#include "engine/action/Action.h"
#include "engine/animation/Armature.h"
#include "server/Talk.h"
#include "server/player/UserScoreHelper.h"
#include "ui/PopDialog.h"

using namespace engine;

namespace {

constexpr int kChooseSound = 525;

}  // namespace

DrillSelectDialog::DrillSelectDialog() : Dialog("DrillSelectDialog.json") {
  on("Btn_Select_{}", &DrillSelectDialog::choose);
  on("Btn_Start", &DrillSelectDialog::start);
  on("Btn_Close", &DrillSelectDialog::endGame);
  overhear(&DrillSelectDialog::started);
}

void DrillSelectDialog::fill() {
  drawDrillNum();
  show();
}

void DrillSelectDialog::drawDrillNum() {
  int64_t gold = ownGold();
  for (int kind = 0; kind < DrillHelper::kKinds; ++kind) {
    int price = DrillHelper::getDrillPrice(kind);
    showPrice(get("Label_Price_{}", kind), price, gold);
    write(get("Label_Price_{}", kind), grouped(price));
    showCount(get("Img_Voucher_{}", kind), get("DrillCount_{}", kind), DrillHelper::getVouchers(kind));
  }
}

void DrillSelectDialog::choose(int kind) {
  if (kind == kind_) return;
  kind_ = kind;
  show();
  SoundHelper::sharedEngine()->playEffect(kChooseSound);
  Armature* arrival = Armature::create("chezishengji");
  arrival->setPosition(get("Drill")->position());
  arrival->play("shengjiche");
  arrival->run(sequence({delay(1), removeSelf()}));
  root()->add(arrival);
  get("Drill")->setScale(0.7f);
  get("Drill")->run(easeBackOut(scaleTo(0.3f, 1)));
}

void DrillSelectDialog::show() {
  showPicture(get("Drill"), numbered("DrillSelectDialog_Drill{}.png", kind_));
  showPicture(get("seal"), numbered("DrillSelectDialog_Drill{}_0.png", kind_));
  write(get("Label_Name"), SeaPrizeLook::nameOf(kFirstDrillPrize + kind_));
  write(get("num_hp"), DrillHelper::getHp(kind_));
  showOne(root(), "Btn_Select_{}", kind_);  // hidden buttons still take touches
}

void DrillSelectDialog::start() {
  if (!DrillHelper::canStart(kind_)) {
    PopDialog::say(text::kTooLittleGold);
    return;
  }
  ask(DrillRequest{kind_});
}

void DrillSelectDialog::endGame() {
  if (auto* game = dynamic_cast<LayoutLayer*>(parent())) game->destroy();
}

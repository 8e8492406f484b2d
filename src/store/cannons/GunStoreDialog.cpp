#include "store/cannons/GunStoreDialog.h"

#include "app/bridge/PayPoints.h"
#include "core/Notices.h"
#include "core/texts/FileString.h"
#include "engine/action/Action.h"
#include "engine/animation/Armature.h"
#include "engine/base/Text.h"
#include "engine/ui/ImageView.h"
#include "progression/bag/GemHelper.h"
#include "progression/vip/CannonWardrobe.h"
#include "rewards/prizes/CannonNames.h"
#include "store/purchase/Purchases.h"

using namespace engine;

namespace {

constexpr int kCannons = PayId::LastCannon - PayId::FirstCannon + 1;
constexpr int kFirstKind = 15;
constexpr int kFirstLineText = 2446;

constexpr Vec2 kFoot = {292, 130};  // where the cannon stands in the window
// Where a shot begins and ends, on the stage.
constexpr Vec2 kMuzzle = {220, 188};
constexpr Vec2 kAim = {220, 350};
constexpr int kCannonTag = 200;
constexpr float kLanded = 1;  // s until the cannon fires

// Over and over, a shot flies, and its net opens where it ends.
void fire(Widget* bullet, Widget* net) {
  constexpr float kFlight = 0.35f;
  constexpr float kOpen = 0.25f;
  constexpr float kRest = 0.5f;
  for (Widget* part : {bullet, net}) {
    part->stopAllActions();
    part->setOpacity(0);
  }
  bullet->run(
      sequence({delay(kLanded), forever(sequence({place(kMuzzle), fadeTo(0, 255), moveTo(kFlight, kAim),
                                                  fadeTo(0, 0), delay(kOpen + kRest)}))}));
  net->setPosition(kAim);
  net->run(sequence({delay(kLanded), forever(sequence({scaleTo(0, 0.2f), delay(kFlight), fadeTo(0, 255),
                                                       scaleTo(kOpen, 0.8f), fadeTo(kRest, 0)}))}));
}

}  // namespace

GunStoreDialog::GunStoreDialog() : Dialog("GunStoreDialog.json") {
  on("Btn_Gun_{}", &GunStoreDialog::onClickGunBtn);
  on("Btn_Buy_{}", &GunStoreDialog::buy);
  notice::OnChangeGem.listen({this, &GunStoreDialog::updateView});
}

void GunStoreDialog::fill() {
  updateView();
  onClickGunBtn(shown_);
}

void GunStoreDialog::updateView() {
  write(get("gem"), GemHelper::share()->getCount());
  for (int cannon = 0; cannon < kCannons; ++cannon) {
    write(get("Label_Name_{}", cannon), GetBossGunNameText(kFirstKind + cannon));
    write(get("Label_Line_{}", cannon), FileString::getStringByID(kFirstLineText + cannon));
    showPrice(get("AtlasLabel_Gem_{}", cannon), payPoint(PayId::FirstCannon + cannon).iPrice,
              GemHelper::share()->getCount());
    bool isOwned = CannonWardrobe::share()->GetIsHaveNewGun(kFirstKind + cannon);
    showButton(get("Btn_Buy_{}", cannon), !isOwned);
    get("Label_Yours_{}", cannon)->setVisible(isOwned);
  }
}

void GunStoreDialog::onClickGunBtn(int cannon) {
  shown_ = cannon;
  for (int each = 0; each < kCannons; ++each) {
    get("Btn_Gun_{}", each)->setTouchable(each != cannon);
    showPicture(get("Btn_Gun_{}", each), each == cannon ? "Img_Kit_Cell_Gold.png" : "Img_Kit_Cell.png");
  }
  write(get("Label_Shown"), GetBossGunNameText(kFirstKind + cannon));
  root()->removeByTag(kCannonTag);
  Armature* gun = Armature::create("lvpao");
  gun->setPosition(kFoot);
  gun->play(format("chuxian%d", 3 * (kFirstKind + cannon)));
  root()->add(gun, 1, kCannonTag);
  auto* bullet = get("Image_Bullet");
  auto* net = get("Image_Net");
  showPicture(bullet, format("bullet04_%d.png", 2 * cannon + 29));
  showPicture(net, format("net%d.png", kFirstKind + cannon));
  fire(bullet, net);
}

void GunStoreDialog::buy(int cannon) {
  if (isBuying() || CannonWardrobe::share()->GetIsHaveNewGun(kFirstKind + cannon)) return;
  if (cannon != shown_) onClickGunBtn(cannon);
  sell(PayId::FirstCannon + cannon, SellerId::Cannons);
}

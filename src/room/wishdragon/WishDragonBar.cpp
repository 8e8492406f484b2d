#include "room/wishdragon/WishDragonBar.h"

#include "core/texts/FileString.h"
#include "engine/action/Action.h"
#include "engine/scene/Progress.h"
#include "engine/scene/Sprite.h"
#include "engine/ui/TextLabel.h"
#include "progression/wishdragon/WishDragon.h"
#include "progression/wishdragon/WishDragonHelper.h"
#include "server/Talk.h"
#include "ui/scene/GameScene.h"

using namespace engine;

namespace {

constexpr int kNameText = 1151;
constexpr float kAboveSkills = 172;  // points from the lower edge

}  // namespace

WishDragonBar::WishDragonBar(GameScene* scene) : BaseViewLayer(scene) {
  notice::ShowDragonBall.listen({this, &WishDragonBar::showProgress});
  notice::CloseDragonBall.listen({this, &WishDragonBar::close});
}

void WishDragonBar::showProgress() {
  int shots = WishDragonHelper::share()->shotsSinceBall();
  int needed = WishDragonHelper::share()->shotsForWish();
  if (shots == 0) return showDragon();
  if (shots >= needed) {
    close();
    ask(WishDragonRequest{});
    return;
  }
  ShowWishDragon();
  bar_->setPercent(100.0f * static_cast<float>(shots) / static_cast<float>(needed));
}

// The dragon says that it is near, and dives to where the bar will be.
void WishDragonBar::showDragon() {
  constexpr float kPasses = 1;  // s
  WishDragon* dragon = WishDragon::create();
  dragon->SetShowDex(WishDragon::kIsNear);
  scene()->add(dragon);
  dragon->run(sequence({delay(kPasses), spawn({scaleTo(kPasses, 0), moveTo(kPasses, {0, -200})}),
                        call({this, &WishDragonBar::ShowWishDragon}), engine::removeSelf()}));
}

void WishDragonBar::ShowWishDragon() {
  if (bar_) return;
  Sprite* frame = Sprite::create("Img_GameView_Progress_0.png");
  frame->setPosition({offCenterX(0), offBottom(kAboveSkills)});
  add(frame);
  bar_ = Progress::create("Img_GameView_Progress_1.png");
  bar_->setKind(Progress::Kind::Bar);
  bar_->setMidpoint({0, 0.5f});
  bar_->setChangeRate({1, 0});
  bar_->setPosition({width(frame, true), height(frame, true)});
  frame->add(bar_);
  TextLabel* name = TextLabel::create(FileString::getStringByID(kNameText), 17);
  name->setOutline({10, 33, 69});
  name->setPosition({width(frame, true), height(frame, true)});
  frame->add(name, 1);
  frame->setScale(0.8f);
}

void WishDragonBar::close() {
  removeAll();
  bar_ = nullptr;
}

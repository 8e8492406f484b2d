#include "room/wishdragon/WishDragonBar.h"

#include "engine/scene/Progress.h"
#include "engine/scene/Sprite.h"
#include "progression/wishdragon/WishDragonHelper.h"

using namespace engine;

namespace {

constexpr int kShotsForBall = 300;
constexpr int kShotsForWish = 1000;  // times the wishes of the day, this one included

}  // namespace

WishDragonBar::WishDragonBar(GameScene* scene) : BaseViewLayer(scene) {
  notice::ShowDragonBall.listen({this, &WishDragonBar::showProgress});
  notice::CloseDragonBall.listen({this, &WishDragonBar::close});
}

void WishDragonBar::showProgress() {
  const WishDragonHelper& dragon = *WishDragonHelper::share();
  int shots = dragon.GetShotCount() - kShotsForBall;
  int needed = (dragon.GetWishDragonCount() + 1) * kShotsForWish;
  if (shots >= needed) return close();
  if (!bar_) {
    Sprite* frame = Sprite::create("Img_GameView_Progress_0.png");
    frame->setPosition({offCenterX(-18), offBottom(130)});
    add(frame);
    bar_ = Progress::create("Img_GameView_Progress_1.png");
    bar_->setKind(Progress::Kind::Bar);
    bar_->setMidpoint({0, 0.5f});
    bar_->setChangeRate({1, 0});
    bar_->setPosition({width(frame, true), height(frame, true)});
    frame->add(bar_);
  }
  bar_->setPercent(100.0f * static_cast<float>(shots) / static_cast<float>(needed));
}

void WishDragonBar::close() {
  removeAll();
  bar_ = nullptr;
}

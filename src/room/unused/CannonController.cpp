#include "room/unused/CannonController.h"

#include "core/texts/FileString.h"
#include "engine/action/Action.h"
#include "engine/scene/Menu.h"
#include "room/cannon/GunLayer.h"
#include "room/display/RoomDisplay.h"
#include "server/FishesManageServer.h"

using namespace engine;

namespace {

constexpr int kLockedText = 62;
constexpr int kZ = 30;
enum Tag { kMore = 77, kLess = 78, kLock = 79 };

struct Button {
  int tag;
  const char* picture;
  float x;          // where it springs to
  float xWithLock;  // the same when the lock is there
};
constexpr Button kButtons[] = {
    {kLess, "bt_min_pp.png", -50, -100}, {kMore, "bt_max_pp.png", 50, 0}, {kLock, "bt_lock_pp.png", 0, 100}};
constexpr float kHeight = 150;

}  // namespace

void CannonController::changeCannon(bool hide, uint16_t cannon) {
  bool locked = cannon > FishSpace::FishesManageServer::kMaxFreeCannon;
  const Node* lock = display_->child(kLock);
  if (locked && lock) {
    display_->addTip(lock->position(), FileString::getStringByID(kLockedText));
  } else if (locked || lock) {
    showMoreMulity(false, false);
  }
  showMoreMulity(!hide, locked);
}

void CannonController::showMoreMulity(bool show, bool withLock) {
  if (show == shown_) return;
  shown_ = show;
  Vec2 cannon = display_->guns()->GetSelfBasePoint();
  for (const Button& button : kButtons) {
    if (Node* old = display_->child(button.tag))
      old->run(sequence({moveTo(0.1f, cannon), engine::removeSelf()}));
    if (!show || (button.tag == kLock && !withLock)) continue;
    Menu* menu = display_->CustomButton(button.picture, cannon, button.tag);
    menu->run(easeElasticOut(moveBy(1, {withLock ? button.xWithLock : button.x, kHeight})));
    display_->add(menu, kZ, button.tag);
  }
}

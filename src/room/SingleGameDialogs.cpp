// The dialogs that the room opens, and what it does with answers to requests that aren't its own.

#include "activities/calendar/HolidayActiveHelper.h"
#include "core/CGlobalUnits.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "progression/freegold/relief/FirstAidHelper.h"
#include "progression/tasks/ThroughTaskHelper.h"
#include "progression/vip/CannonWardrobe.h"
#include "room/Notices.h"
#include "room/SingleGameLayer.h"
#include "room/cannon/LockPassLayer.h"
#include "room/display/UIGameLayer.h"
#include "room/fish/FishLayer.h"
#include "server/FishesManageServer.h"
#include "server/cannons/RoomPrices.h"
#include "server/sea/FishTask.h"
#include "ui/PopDialog.h"
#include "ui/numbers/GameScoreProxy.h"
#include "ui/scene/GameScene.h"

using namespace engine;

namespace {

enum Text { kMoreCannons = 42, kRoomLimit = 126, kWarningRoomLimit = 206 };
constexpr int kWarningRoom = 2;  // here the player is only warned, and may stay

}  // namespace

// --- A player who is too rich for the room ---

void SingleGameLayer::onRoomLimit() {
  if (PopDialog::isHavePopDialog()) return;
  const ThroughTaskInfo* room = ThroughTaskHelper::share()->getThroughTaskInfo(g_GlobalUnits.room);
  int64_t most = room ? room->MaxScore : 0;
  PopDialog::Answer next = {this, &SingleGameLayer::DialogConfirm};
  if (g_GlobalUnits.room == kWarningRoom) {
    PopDialog::createOkAndCancel(FileString::getStringByID(kWarningRoomLimit, {most}), next);
  } else {
    PopDialog::createOk(FileString::getStringByID(kRoomLimit, {most}), next);
  }
}

// --- Cannons to unlock ---

// Some rooms allow cannons above the free ones, which the player has to unlock.
void SingleGameLayer::offerCannons() {
  const LockScene* room = RoomPrices::getTollChest(g_GlobalUnits.room);
  if (!room || room->maxCannon <= FishSpace::FishesManageServer::kMaxFreeCannon) return;
  PopDialog::createOk(FileString::getStringByID(kMoreCannons, {int64_t{room->maxCannon}}),
                      {this, &SingleGameLayer::openCannons});
}

void SingleGameLayer::openCannons(Node*) {
  LockPassLayer* panel = LockPassLayer::create();
  panel->setLockCannon(Table::ownSeat() ? Table::ownSeat()->cannonLimit : 0);
  panel->setSocketSink(this);
  scene()->add(panel, 0, LockPassLayer::kTag);
}

void SingleGameLayer::onUnlocked(uint16_t cannon) {
  if (auto* panel = dynamic_cast<LockPassLayer*>(scene()->child(LockPassLayer::kTag)))
    panel->LockCannon(cannon);
}

// The cannon of an event is lent for a day.
void SingleGameLayer::checkEventCannon() {
  if (!HolidayActiveHelper::share()->IsSetGunTaskStatus()) return;
  alertMessage(FileString::getStringByID(text::kEventCannonOver));
  CannonWardrobe::share()->SetCurrenCannonLevel(g_GlobalUnits.chair, 0);
  notice::ChangeCannon.post(0);
}

// --- Answers to requests that are not the room's own ---

void SingleGameLayer::onTaskGroup(const FishSpace::TaskGroupRecord& group) {
  if (!isLeft()) fish_->taskFinish(group.kind, group.main, group.sub);
}

void SingleGameLayer::onRelief(const ReliefAnswer& relief) {
  if (isLeft()) return;
  if (relief.gold > 0) {
    GameScoreProxy::share()->flyScore(GameScoreProxy::ownScore(), relief.gold, true);
  } else {
    alertMessage(relief.text);
  }
}

void SingleGameLayer::onVipReward(const VipRewardAnswer&) {
  UpdateFreeFlag();
}

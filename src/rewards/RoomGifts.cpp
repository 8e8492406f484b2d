#include "rewards/RoomGifts.h"

#include "core/CGlobalUnits.h"
#include "engine/scene/Director.h"
#include "progression/freegold/TimeBagReward.h"
#include "progression/wishdragon/WishDragon.h"
#include "rewards/exchange/ExchangeHelper.h"
#include "rewards/exchange/FirstGetRBDialog.h"
#include "rewards/goldfinger/GoldFingerZhuanPan.h"
#include "rewards/scratchcard/ScratchDialog.h"
#include "server/LobbyMessages.h"
#include "ui/Table.h"

namespace {

engine::Scene* scene() {
  return engine::Director::runningScene();
}

}  // namespace

RoomGifts::RoomGifts() {
  notice::FirstGetRB.listen({this, &RoomGifts::showFirstPoints});
}

void RoomGifts::openRedBags() {
  TimeBagReward* bags = TimeBagReward::create();
  bags->SetRoom(g_GlobalUnits.room);
  scene()->add(bags);
}

void RoomGifts::showFirstPoints() {
  scene()->add(FirstGetRBDialog::create());
}

int RoomGifts::onLobbyDataEvent(uint16_t id, const void* data, uint16_t size) {
  if (!isRunning()) return 0;
  if (id == LobbyAnswer::ScratchCardDue && size == sizeof(int32_t)) {
    ScratchDialog* card = ScratchDialog::create();
    card->SetPrize(*static_cast<const int32_t*>(data));
    scene()->add(card);
    return 1;
  }
  if (id == LobbyAnswer::GoldFingerDue) {
    if (!scene()->find<GoldFingerZhuanPan>()) scene()->add(GoldFingerZhuanPan::create());
    return 1;
  }
  if (id == LobbyAnswer::WishDragon && size == sizeof(WishDragonAnswer)) {
    WishDragon* dragon = WishDragon::create();
    dragon->SetShowDex(WishDragon::kGrants);
    dragon->SetPrizeInfo(*static_cast<const WishDragonAnswer*>(data));
    Table::m_bWishDragon = true;
    scene()->add(dragon);
    return 1;
  }
  return 0;
}

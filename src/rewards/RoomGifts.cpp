#include "rewards/RoomGifts.h"

#include "core/CGlobalUnits.h"
#include "engine/scene/Director.h"
#include "progression/wishdragon/WishDragon.h"
#include "rewards/exchange/ExchangeHelper.h"
#include "rewards/exchange/FirstGetRBDialog.h"
#include "rewards/goldfinger/GoldFingerHelper.h"
#include "rewards/goldfinger/GoldFingerZhuanPan.h"
#include "rewards/redbag/TimeBagReward.h"
#include "rewards/scratchcard/ScratchDialog.h"
#include "rewards/scratchcard/ScratchHelper.h"
#include "ui/Table.h"

namespace {

engine::Scene* scene() {
  return engine::Director::runningScene();
}

// The player is shooting: his next tap isn't meant for the window.
void open(Dialog* gift) {
  scene()->add(gift);
  engine::Touches::endQuickTaps(engine::Touches::kUnasked);
}

}  // namespace

RoomGifts::RoomGifts() {
  notice::FirstGetRB.listen({this, &RoomGifts::showFirstPoints});
  hear(&RoomGifts::showCard);
  hear(&RoomGifts::showWheel);
  hear(&RoomGifts::showDragon);
}

void RoomGifts::leave() {
  stopListening();
  Node::leave();
}

void RoomGifts::openRedBags() {
  TimeBagReward* bags = TimeBagReward::create();
  bags->SetRoom(g_GlobalUnits.room);
  open(bags);
}

void RoomGifts::showFirstPoints() {
  open(FirstGetRBDialog::create());
}

void RoomGifts::showCard(const ScratchCardDue& due) {
  ScratchDialog* card = ScratchDialog::create();
  card->SetPrize(due.prize);
  open(card);
}

void RoomGifts::showWheel(const GoldFingerDue&) {
  if (!scene()->find<GoldFingerZhuanPan>()) open(GoldFingerZhuanPan::create());
}

void RoomGifts::showDragon(const WishDragonAnswer& wish) {
  WishDragon* dragon = WishDragon::create();
  dragon->SetShowDex(WishDragon::kGrants);
  dragon->SetPrizeInfo(wish);
  Table::m_bWishDragon = true;
  open(dragon);
}

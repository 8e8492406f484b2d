#pragma once

#include "StandIn.h"
#include "core/CGlobalUnits.h"
#include "room/SingleGameLayer.h"
#include "room/cannon/GunLayer.h"
#include "room/display/UIGameLayer.h"
#include "room/fish/FishLayer.h"
#include "room/tablemates/Player.h"
#include "support/Stage.h"
#include "ui/scene/GameScene.h"

// The first fishing room, with its sea and its server, as a new player enters it.
class Room : public Stage {
 protected:
  Room() {
    StandIn::startGame();
    enterRoom(1);
  }

  void enterRoom(int number) {
    room_ = SingleGameLayer::open(number);
    engine::Director::replaceScene(room_->scene());
    pass(2 * kFrame);
  }

  // Sends the table-mates away, so that each shot in the water is the player's.
  void sitAlone() {
    GunLayer* guns = room_->scene()->find<GunLayer>();
    for (uint16_t chair = 0; chair < Table::kChairs; ++chair) {
      if (Player* mate = guns->player(chair)) mate->removeFromParent();
    }
  }

  FishSpace::FishesManageServer& server() { return *FishSpace::FishesManageServer::share(false); }
  std::string shownScore() {
    return room_->display()->child(UIGameLayer::kScore + g_GlobalUnits.chair)->shownText();
  }
  template <class Record>
  void tell(uint16_t answer, const Record& record) {
    room_->onDataEvent(answer, &record, sizeof record);
  }

  engine::Ref<SingleGameLayer> room_;
};

#include "StandIn.h"
#include "core/CGlobalUnits.h"
#include "engine/base/Log.h"
#include "progression/tasks/ThroughTaskHelper.h"
#include "progression/vip/CannonWardrobe.h"
#include "room/boss/BossGameLayer.h"
#include "room/boss/Notices.h"
#include "server/FishesManageServer.h"
#include "server/specialrooms/MatchHelper.h"
#include "sidegames/boss/BossGunHelper.h"
#include "sidegames/boss/BossHelper.h"
#include "support/Stage.h"
#include "ui/LayoutGroup.h"
#include "ui/Ways.h"

namespace {

class BossRoom : public Stage {
 protected:
  BossRoom() {
    StandIn::startGame();
    MatchHelper::share()->setRoom(MatchHelper::kBossRoom);
    room_ = GameScene::with<BossGameLayer>();
    Ways::show(room_->scene());
    pass(3);
  }

  static void own(int64_t gold) {
    auto* server = FishSpace::FishesManageServer::share(true);
    server->UpdateServerScore(gold - server->getRealScore(), true);
  }

  void click(const std::string& name) {
    const engine::Widget* button = room_->scene()->find<LayoutGroup>()->root()->get(name);
    tap(button->parent()->toScreen(button->position()));
    pass(1);
  }

  engine::Ref<BossGameLayer> room_;
};

}  // namespace

TEST_F(BossRoom, LeadsBackToTheBestRoomThatTheGoldOpens) {
  own(ThroughTaskHelper::share()->getThroughTaskInfo(3)->MinScore);
  notice::ExitBossGame.post();
  pass(1);
  EXPECT_EQ(g_GlobalUnits.room, 3);
  EXPECT_EQ(MatchHelper::share()->getRoom(), 0);
}

TEST_F(BossRoom, WhoWantsToLeaveWaitsForOneAttackOnly) {
  own(10000);
  click("Btn_AutoShoot");
  click("Btn_BossUIGame_Exit");
  EXPECT_EQ(MatchHelper::share()->getRoom(), MatchHelper::kBossRoom);
  pass(30);
  click("Btn_BossUIGame_Exit");
  EXPECT_EQ(MatchHelper::share()->getRoom(), 0);
}

// The shelf refuses cannons that the player lacks or can't pay.
TEST_F(BossRoom, ChangesCannonsByItsRules) {
  own(350);
  CannonWardrobe::share()->GetNewGun(7);  // 500 gold an attack
  BossGunHelper* guns = BossGunHelper::share();
  click("Btn_Cannon_1");
  click("Btn_Gun_0");
  EXPECT_EQ(guns->stake(), 100);  // the middle cannon can't be taken away
  click("Btn_Cannon_0");
  for (const char* gun : {"Btn_Gun_1", "Btn_Gun_2", "Btn_Gun_3"}) click(gun);
  EXPECT_EQ(guns->stake(), 100);  // one stands there already, one is too dear, one isn't his
  own(600);
  click("Btn_Gun_2");
  EXPECT_EQ(guns->stake(), 600);
  click("Btn_Gun_0");
  EXPECT_EQ(guns->stake(), 100);
  EXPECT_EQ(engine::Log::errors(), 0);
}

TEST_F(BossRoom, WhoCanPayNoAttackMoreTakesASmallerCannonInTheFight) {
  own(600);
  CannonWardrobe::share()->GetNewGun(7);
  BossGunHelper* guns = BossGunHelper::share();
  guns->SetGunBetScore(0, 500);
  BossHelper::share()->ReduceAttackCount();
  click("Btn_Cannon_0");
  click("Btn_Gun_0");
  EXPECT_EQ(guns->stake(), 600);  // in a fight the cannon stays as long as he can pay for an attack
  own(200);
  click("Btn_Gun_0");
  EXPECT_EQ(guns->stake(), 100);
}

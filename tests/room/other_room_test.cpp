#include "StandIn.h"
#include "core/CGlobalUnits.h"
#include "core/Notices.h"
#include "engine/base/Log.h"
#include "engine/scene/Menu.h"
#include "progression/medals/MedalLevelHelper.h"
#include "room/SeaRoom.h"
#include "room/display/RoomDisplay.h"
#include "room/display/UIGameLayer.h"
#include "room/fish/FishLayer.h"
#include "room/shots/BulletLayer.h"
#include "room/shots/NetLayer.h"
#include "server/FishesManageServer.h"
#include "server/specialrooms/MatchHelper.h"
#include "support/Stage.h"
#include "ui/Ways.h"

namespace {

// The smallest room that can be made.
class Pond : public SeaRoom {
 public:
  static Pond* create(GameScene* scene) { return new Pond(scene); }

 private:
  using SeaRoom::SeaRoom;
};

}  // namespace

TEST_F(Stage, AnotherRoomHasFishAndShotsOfItsOwnAndNothingOfTheFishingRoom) {
  StandIn::startGame();
  SeaRoom::prepare(2);
  engine::Ref<Pond> pond = GameScene::with<Pond>();
  Ways::show(pond->scene());
  pass(10);
  FishSprite* fish = pond->fishLayer()->live().front().get();
  engine::Vec2 before = fish->position();
  pass(1);
  EXPECT_NE(fish->position(), before);

  auto* nets = pond->scene()->find<NetLayer>();
  auto* server = FishSpace::FishesManageServer::share(false);
  int64_t gold = server->getRealScore();
  tap({568, 400});
  EXPECT_EQ(server->getRealScore(), gold - pond->getCannon());
  for (int i = 0; i < 600 && nets->live().empty(); ++i) pass(kFrame);
  EXPECT_FALSE(nets->live().empty());

  // This room shows no news of the fishing room, and has no buttons.
  RoomDisplay* display = pond->roomDisplay();
  size_t shown = display->children().size();
  notice::MedalFinish.post(MedalInfo{11, 1, static_cast<uint8_t>(Medal::kShare), 0});
  notice::PayAddScore.post(100);
  pass(kFrame);
  EXPECT_EQ(display->children().size(), shown);
  EXPECT_FALSE(display->find<engine::Menu>());
  EXPECT_FALSE(pond->scene()->find<UIGameLayer>());

  MatchHelper::share()->setRoom(1);
  pond->keyPressed(engine::Key::Back);
  pass(1);
  EXPECT_EQ(MatchHelper::share()->getRoom(), 0);
  EXPECT_EQ(engine::Log::errors(), 0);
}

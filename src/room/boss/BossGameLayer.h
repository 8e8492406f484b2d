#pragma once

#include "room/cannon/GunRoom.h"
#include "ui/SocketSink.h"
#include "ui/scene/BaseViewLayer.h"

class BGLayer;
class BossGameFishSprite;

// The boss room: no fish swim here, no bullet flies. Three cannons stand against one boss after the other,
// and what the attacks do is settled by BossAttack. The game server's sea stands still meanwhile.
class BossGameLayer : public BaseViewLayer, public GunRoom, public SocketSink {
 public:
  static BossGameLayer* create(GameScene* scene);

  // Three places side by side. No finger fires their cannons.
  std::vector<Seat> seats() const override;
  float fireInterval() const override { return 0; }
  void createFish(FishSpace::FishBase*, bool) override {}
  void freeFish(FishSpace::FishBase*) override {}

  void keyPressed(engine::Key key) override;
  void enter() override;
  void leave() override;

 private:
  explicit BossGameLayer(GameScene* scene);
  void onExitBossGame();
  void onUpdateBossStatus();
  void updateBossAppear(float);
  void onTollSucess();
  void onSkillShoot();
  void onSkillShoot_Finish();
  void onShakeScreen();
  void playWaveEffect(float);

  BGLayer* m_pBGLayer = nullptr;
  BossGameFishSprite* m_pBossFish = nullptr;
};

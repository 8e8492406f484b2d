#pragma once

#include <optional>

#include "room/boss/FiredSigns.h"
#include "room/boss/SkillColumn.h"
#include "sidegames/boss/BossAttack.h"
#include "ui/scene/BaseViewLayer.h"

class GunLayer;
class GunShelf;
class LayoutGroup;

// The display of the boss room: the boss's name and life, the stake, the shelf of the three cannons, and the
// fight itself (BossShoot.cpp).
class BossUIGameLayer : public BaseViewLayer {
 public:
  static BossUIGameLayer* create(GameScene* scene, GunLayer* guns);

  // A tap on the open sea closes the shelf.
  bool touchBegan(const engine::Touch& touch) override;
  void enter() override;
  void entered() override;
  void leave() override;

 private:
  static constexpr const char* kLayout = "BossUIGameLayer.json";

  BossUIGameLayer(GameScene* scene, GunLayer* guns);
  void bindButtons();

  // --- What is shown ---
  void UpdateUserInfo();
  void goldBought(int) { UpdateUserInfo(); }
  void UpdatePrestige();
  void showBoss();  // his name, and his life and attacks as they are saved
  void showLife(int life);
  void showAttacks(int left);
  void UpdateTollPrize();
  void UpdateShootBtn();
  void showScore();
  void showGuns();

  // --- What the buttons do ---
  void exit();
  void openHelp();
  void openPrestigeShop();
  void openStore();
  void openProfile();
  void tapGun(int slot);
  void onChangeBossGun(int slot);

  // --- The fight (BossShoot.cpp) ---
  // Calls the next boss, if there is one left.
  void callBoss();
  void bossAppeared() { isBossThere_ = true; }
  void shootOnce();
  void shootOn();
  void stopShooting();
  bool IsSkillShoot();
  void ClickStartSkillShoot();
  void startNext(float);
  void DeleteSkillShootAni(float);  // looks for the next match
  void SkillShoot(float);
  void MoveSkillShootAni(float);
  void fireWeapons(int skill);
  void clearWeapons();
  void showCombo();
  void flyCoin();
  void coinArrived();
  void settle(float);
  void celebrate(const BossAttack& attack);
  void onTollSucess(const BossAttack& attack);
  void onClickGetPrize();
  void onTollFail();
  void UpdateBossFullLife(float);
  void chainGuns(bool chained);

  GunLayer* guns_;
  LayoutGroup* layout_ = nullptr;
  engine::Ref<GunShelf> shelf_;
  std::optional<SkillColumn> column_;
  std::optional<FiredSigns> record_;

  std::optional<BossAttack> attack_;  // the one under way
  size_t fired_ = 0;                  // how many of the attack's blows have been fired
  size_t landed_ = 0;                 // how many of them have brought their gold
  int life_ = 0;                      // the boss's life, as it is shown
  bool goesOn_ = false;               // the next attack begins by itself
  bool isBossThere_ = false;
  bool isRefilling_ = false;
  int refillStep_ = 0;
  bool hasWon_ = false;  // the prize waits to be collected
  engine::Weak<engine::Node> weapons_;
  engine::Weak<engine::Node> chains_;
};

#pragma once

#include <vector>

#include "engine/animation/Armature.h"
#include "room/display/RoomDisplay.h"
#include "ui/LayoutLayer.h"

class FeatNotices;
class LightChain;
class PropRow;
class SideButtons;
class Skill;
class SubmarineLayer;
class TaskPanels;
class TimedRewards;
struct TaskNoticeRecord;

// The display of the fishing room: what every room shows, and also its buttons, tasks and announcements. The
// room calls it for whatever the player should see of the server's answers.
//
// Its parts are classes of their own: SideButtons, PropRow, TimedRewards, TaskPanels, FeatNotices.
class UIGameLayer : public RoomDisplay {
 public:
  // More children by tag.
  enum Tag : int {
    kCannonUp = 0,
    kCannonDown = 1,
    kLevel = 32,
    kHint = 303,
    kRScore = 517,
  };

  static UIGameLayer* create(GameScene* scene, SubmarineLayer* submarine);
  ~UIGameLayer() override;

  TimedRewards* rewards() const { return rewards_.get(); }

  // --- Seats ---

  void drawScore(uint16_t chair) override;
  void showExchangePoints();
  // The player's own cannon appears with a little show, unless it is the plain one.
  void drawGun(uint16_t chair) override;
  // Each table-mate brings a cannon that he can afford.
  void comeIn(uint16_t chair) override;
  void updateOwnMedal();

  // --- What the player's cannon may do ---

  void SetAutoFire(bool on) { autoFire_ = on; }
  bool isAutoFire() const override { return autoFire_; }
  // Also updates the button, and starts or stops firing at once.
  void UpdateAutoFire(bool on);
  // Whether somebody has banned the player's cannon.
  void SetJinPao(bool banned) { banned_ = banned; }
  bool GetJinPao() const { return banned_; }
  // Whether something covers the sea, such as a wheel.
  bool GetDaZhuanPan() const { return LayoutLayer::isAnyInTheWay(); }
  bool mayFire() const override { return !banned_ && !GetDaZhuanPan(); }
  // The player has run out of gold; after that many seconds he can have his relief.
  void startFreeTime(int seconds);

  // --- Skills and the lock (SkillControls.cpp) ---

  Skill* getSkill(SkillKind type) const;
  // After a catch the lock goes back to the fish that the player chose, if it is still there.
  void restoreLockFish();
  void StartlockAni();
  void skillStart(SkillKind skill);
  void skillTimeup(SkillKind skill);
  void UpdateFreeFlag();
  void openNewSkill();
  bool checkLightFish(const FishSpace::FishBase& fish) const override;
  void freeFishCallback(const FishSprite* fish) override;

  // --- What is celebrated and announced ---

  // `kind` is a DropPrize::Kind.
  void flyPrize(int kind, uint16_t chair, engine::Vec2 point, int count = 0);
  void taskNotice(const TaskNoticeRecord& notice);
  void tideNotice();
  void playFreezeEffect();

  void callbackBt(int tag) override;
  using BaseViewLayer::callbackBt;
  // Opens the VIP page, which a message box has offered.
  void DialogConfirm(engine::Node* sender) override;
  bool touchBegan(const engine::Touch& touch) override;
  void touchMoved(const engine::Touch& touch) override;
  void touchEnded(const engine::Touch& touch) override;
  void enter() override;
  void entered() override;
  void leave() override;

  // --- Nothing in the game calls these (room/unused/SpareDisplay.cpp) ---

  void DrawVipLevel();
  void updataLottery();
  void TestSeaScore(float);
  void UpdateMorrowPurseAni();
  void MoveTaskInfo(bool in);
  void PlayFrutionPrizeAni(bool show);
  void AddGoodEffect(int amount, int kind);
  void createTime();
  void showExchangeTips(float);
  void ShowDailyLandLayer(float);  // the list of events, unless it is open
  // Drags the fish in on a chain of lightning, which begins at the nearest fish that is chained already.
  void dragFish(FishSprite* fish);
  // Shows a flash over the player's level when `kind` is 1, otherwise over the plate of chair 0.
  void LevelUpFinish(int kind);

 private:
  UIGameLayer(GameScene* scene, SubmarineLayer* submarine);
  void drawLevel();
  void drawSkills();
  void startNews();
  void TruePlay(float);
  void hintToFire(float);
  void stepCannon(bool up);
  void flashAt(engine::Vec2 place);
  bool lockAt(engine::Vec2 point);
  bool banAt(engine::Vec2 point);
  void onChangeCannon(int kind);
  void UpdatePlayGunStatusAni(float);
  void gunAppeared(engine::Armature*, engine::ArmatureEvent event, const std::string&);
  void onPaid(int);

  SubmarineLayer* submarine_;
  std::vector<engine::Ref<LightChain>> chains_;  // none, as long as nothing calls dragFish()
  engine::Ref<SideButtons> buttons_;
  engine::Ref<PropRow> props_;
  engine::Ref<TimedRewards> rewards_;
  engine::Ref<TaskPanels> tasks_;
  engine::Ref<FeatNotices> feats_;
  int lockedMain_ = -1;  // the fish that the player has locked by touch
  int lockedSub_ = -1;
  bool hasGun_ = false;  // the player's cannon has appeared
  engine::Weak<engine::Armature> appearing_;
  bool autoFire_ = false;
  bool banned_ = false;
};

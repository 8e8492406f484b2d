#pragma once

#include <array>
#include <cstdint>
#include <vector>

#include "server/CLobbyDataSink.h"
#include "ui/BaseViewLayer.h"

class FeatNotices;
class FishCallback;
class FishLayer;
class FishSprite;
class GunLayer;
class LightChain;
class LockFish;
class NumberScroll;
class PropRow;
class SideButtons;
class Skill;
class SocketSink;
class SubmarineLayer;
class TaskPanels;
class TimedRewards;
class WinEffects;
struct TaskNoticeRecord;

namespace FishSpace {
class FishBase;
}

namespace engine {
class Menu;
}

// The display over the sea: what the four seats own, the player's own cannon, and all that is pressed,
// announced and celebrated. The room calls it for whatever the player should see of the server's answers.
//
// Its parts are classes of their own: SideButtons, PropRow, TimedRewards, TaskPanels, FeatNotices,
// WinEffects.
class UIGameLayer : public BaseViewLayer, public CLobbyDataSink {
 public:
  // Children by tag; those of a seat start with chair 0.
  enum Tag : int {
    kCannonUp = 0,
    kCannonDown = 1,
    kFace = 2,  // behind the cannon; to touch it is to touch the cannon
    kLevel = 32,
    kScore = 35,
    kVip = 39,
    kMedal = 54,
    kMedalName = 58,
    kPlate = 311,
    kRScore = 517,
    kTip = 300,
  };

  // Where the coins of each seat fly to: the middle of its plate.
  static std::array<engine::Vec2, kChairs> m_GoldIconPoint;

  static UIGameLayer* create(GameScene* scene);
  ~UIGameLayer() override;
  // Before it enters the scene. It makes itself known to the cannons.
  void initInterface(FishCallback* room, SocketSink* sink, GunLayer* guns, FishLayer* fish,
                     SubmarineLayer* submarine);

  // For the parts of the display and the table-mates.
  FishCallback* room() const { return room_; }
  SocketSink* sink() const { return sink_; }
  GunLayer* guns() const { return guns_; }
  FishLayer* fishLayer() const { return fish_; }
  WinEffects* wins() const { return wins_.get(); }
  TimedRewards* rewards() const { return rewards_.get(); }
  // An armature that plays one movement and goes.
  void playOnce(const std::string& armature, const std::string& movement, engine::Vec2 place);

  // --- Seats (SeatPanels.cpp) ---

  engine::Vec2 platePoint(uint16_t chair) const;
  void drawScore(uint16_t chair);
  void updateVip(uint16_t chair);
  void updateMedal(uint16_t chair);
  void updateOwnMedal();
  void showExchangePoints();
  void drawGun(uint16_t chair);
  void removeScore(uint16_t chair);
  // The seat's number rolls to this score. The room says so in each frame: it always ends on the true one.
  void showScore(uint16_t chair, int64_t score);
  // Somebody sits down; somebody gets up.
  void comeIn(uint16_t chair);
  void exitGame(uint16_t chair);
  // The next cannon up or down, or that one.
  void changeCannon(uint16_t chair, bool up, uint16_t cannon);
  // Whether the point lies on that seat's cannon.
  bool CheckTouchGun(uint16_t chair, engine::Vec2 point) const;

  // --- What the player's cannon may do ---

  void SetAutoFire(bool on) { autoFire_ = on; }
  bool isAutoFire() const { return autoFire_; }
  // With its button, and firing at once.
  void UpdateAutoFire(bool on);
  // Somebody has banned the player's cannon.
  void SetJinPao(bool banned);
  bool GetJinPao() const { return banned_; }
  // Something covers the sea, such as a wheel.
  bool GetDaZhuanPan() const { return covered_; }
  // The player has run out of gold; after so many seconds he can have his relief.
  void startFreeTime(int seconds);

  // --- Skills and the lock ---

  Skill* getSkill(int type) const;
  LockFish* getLockFish() const { return lock_.get(); }
  FishSprite* getLockFishSprite() const;
  // After a catch the lock goes back to the fish that the player chose, if it is still there.
  void restoreLockFish();
  void StartlockAni();
  void skillStart(uint8_t skill);
  void skillTimeup(uint8_t skill);
  void UpdateFreeFlag();
  void openNewSkill();
  // A chain of lightning drags the fish in; the next one hangs on the nearest that is chained already.
  void dragFish(FishSprite* fish);
  // Whether a chain holds that fish: then it stays, also when its time in the sea is over.
  bool checkLightFish(const FishSpace::FishBase& fish) const;
  // A fish is about to leave the sea: nobody may hold on to it.
  void freeFishCallback(const FishSprite* fish);

  // --- What is celebrated and announced ---

  void addScoreNum(uint16_t chair, engine::Vec2 point, int multiple, bool doubled, int score);
  void addRoundEffect(uint16_t chair, int kind, int score, uint16_t cannon, bool doubled, int shown);
  void addGoldSuperposition(uint16_t chair, uint16_t coins, int score);
  void AddBaoJiEffect(engine::Vec2 point, bool critical);
  // `kind` as in WinEffects::Prize.
  void flyPrize(int kind, uint16_t chair, engine::Vec2 point, int count = 0);
  engine::Vec2 advertFishPlace() const;
  void taskNotice(const TaskNoticeRecord& notice);
  void tideNotice();
  // A short text at a point, which goes by itself.
  void addTip(engine::Vec2 point, const std::string& text);
  void playFreezeEffect();

  // --- For rooms whose display has it (SpareDisplay.cpp) ---

  void drawLevel();
  void DrawVipLevel();
  void LevelUpFinish(int kind);  // 1 = the player's level, else something on his plate
  void updataLottery();
  void TestSeaScore(float);
  void UpdateMorrowPurseAni();
  void MoveTaskInfo(bool in);
  void PlayFrutionPrizeAni(bool show);
  void AddGoodEffect(int amount, int kind);
  void createTime();
  void showExchangeTips(float);

  int onLobbyDataEvent(uint16_t id, const void* data, uint16_t size) override;
  void callbackBt(int tag) override;
  using BaseViewLayer::callbackBt;
  // The VIP page, after a message box has offered it.
  void DialogConfirm(engine::Node* sender) override;
  bool touchBegan(const engine::Touch& touch) override;
  void touchMoved(const engine::Touch& touch) override;
  void touchEnded(const engine::Touch& touch) override;
  void enter() override;
  void leave() override;

 protected:
  explicit UIGameLayer(GameScene* scene);

 private:
  void drawSkills();
  void startNews();
  bool lockAt(engine::Vec2 point);
  bool banAt(engine::Vec2 point);
  void onChangeCannon(int kind);
  void onPaid(int);
  void onAutoFire(bool covered);

  FishCallback* room_ = nullptr;
  SocketSink* sink_ = nullptr;
  GunLayer* guns_ = nullptr;
  FishLayer* fish_ = nullptr;
  SubmarineLayer* submarine_ = nullptr;
  engine::Ref<LockFish> lock_;
  std::vector<engine::Ref<LightChain>> chains_;
  engine::Ref<SideButtons> buttons_;
  engine::Ref<PropRow> props_;
  engine::Ref<TimedRewards> rewards_;
  engine::Ref<TaskPanels> tasks_;
  engine::Ref<FeatNotices> feats_;
  engine::Ref<WinEffects> wins_;
  std::array<NumberScroll*, kChairs> rolls_{};
  int lockedMain_ = -1;  // the fish that the player has locked by touch
  int lockedSub_ = -1;
  bool autoFire_ = false;
  bool banned_ = false;
  bool covered_ = false;
};

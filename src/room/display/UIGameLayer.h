#pragma once

#include <array>
#include <cstdint>

#include "ui/BaseViewLayer.h"

class FishCallback;
class FishSprite;
class GunLayer;
class LockFish;
class NumberScroll;
class SocketSink;
class SubmarineLayer;
struct TaskNoticeRecord;

namespace engine {
class Menu;
}

// The display over the sea: what the four seats own, the player's own cannon with its buttons, and all that
// is announced and celebrated. The room calls it for whatever the player should see of the server's answers.
class UIGameLayer : public BaseViewLayer {
 public:
  // Children by tag; those of a seat start with chair 0.
  enum Tag : int {
    kCannonUp = 0,
    kCannonDown = 1,
    kFace = 2,  // behind the cannon; to touch it is to touch the cannon
    kScore = 35,
    kPlate = 311,
  };

  // Where the coins of each seat fly to: the middle of its plate.
  static std::array<engine::Vec2, kChairs> m_GoldIconPoint;

  static UIGameLayer* create(GameScene* scene);
  // Before it enters the scene. It makes itself known to the cannons.
  void initInterface(FishCallback* room, SocketSink* sink, GunLayer* guns, SubmarineLayer* submarine);

  // --- Seats ---

  void drawScore(uint16_t chair);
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
  bool GetDaZhuanPan() const { return false; }
  // The player has run out of gold; after so many seconds he can have his relief.
  void startFreeTime(int seconds);

  // --- Skills and the lock ---

  LockFish* getLockFish() const { return lock_.get(); }
  FishSprite* getLockFishSprite() const;
  void restoreLockFish() {}
  void StartlockAni() {}
  void skillStart(uint8_t skill);
  void skillTimeup(uint8_t skill);
  void UpdateFreeFlag() {}
  void openNewSkill() {}
  // A fish is about to leave the sea: nobody may hold on to it.
  void freeFishCallback(const FishSprite* /*fish*/) {}

  // --- What is celebrated and announced ---

  void addScoreNum(uint16_t chair, engine::Vec2 point, int multiple, bool doubled, int score);
  void addRoundEffect(uint16_t /*chair*/, int /*kind*/, int /*score*/, uint16_t /*cannon*/, bool /*doubled*/,
                      int /*shown*/) {}
  void addGoldSuperposition(uint16_t /*chair*/, uint16_t /*coins*/, int /*score*/) {}
  void AddBaoJiEffect(engine::Vec2 point, bool critical);
  // `kind` as in UIGameLayer's table of prizes.
  void flyPrize(int /*kind*/, uint16_t /*chair*/, engine::Vec2 /*point*/, int /*count*/ = 0) {}
  void taskNotice(const TaskNoticeRecord&) {}
  void tideNotice() {}
  // A short text at a point, which goes by itself.
  void addTip(engine::Vec2 /*point*/, const std::string& /*text*/) {}
  void playFreezeEffect() {}

  void callbackBt(int tag) override;
  using BaseViewLayer::callbackBt;
  void enter() override;

 private:
  explicit UIGameLayer(GameScene* scene);
  engine::Vec2 platePoint(uint16_t chair) const;
  void giveFreeScore(float);

  FishCallback* room_ = nullptr;
  SocketSink* sink_ = nullptr;
  GunLayer* guns_ = nullptr;
  SubmarineLayer* submarine_ = nullptr;
  engine::Ref<LockFish> lock_;
  std::array<NumberScroll*, kChairs> rolls_{};
  bool autoFire_ = false;
  bool banned_ = false;
};

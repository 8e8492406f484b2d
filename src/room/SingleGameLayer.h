#pragma once

#include <vector>

#include "engine/scene/Sprite.h"
#include "net/web/WebclientCallback.h"
#include "room/fish/FishSprite.h"
#include "server/CLobbyDataSink.h"
#include "server/DataSink.h"
#include "server/DropPrize.h"
#include "server/FishCallback.h"
#include "server/GameMessages.h"
#include "ui/BaseViewLayer.h"
#include "ui/SocketSink.h"

struct DropPrize;
class BGLayer;
class BulletLayer;
class CannonBans;
class FishBulletSprite;
class FishLayer;
class GoldIconLayer;
class GunLayer;
class NetLayer;
class NewSkillLayer;
class RippleLayer;
class RoomGifts;
class SkillSprite;
class SubmarineLayer;
class TideLayer;
class UIGameLayer;
struct NetGroup;

namespace FishSpace {
class FishesManageServer;
}

// The fishing room. It steps the game server, tells it of every shot and of what the bullets hit, and shows
// what the server answers.
//
// Its layers lie beside it in the scene, from the bottom up:
//
//   BGLayer        the sea
//   FishLayer      the fish
//   NetLayer       the open nets
//   NewSkillLayer, SubmarineLayer, TideLayer
//   BulletLayer    the bullets
//   RippleLayer    the play of light
//   UIGameLayer    the display: seats, buttons, notices, wins
//   GunLayer       the cannons; the table-mates hang in it
//   GoldIconLayer  the flying coins
//
// They reach the room as a FishCallback; the display and all dialogs reach it as the open screen's
// SocketSink.
class SingleGameLayer : public BaseViewLayer,
                        public FishCallback,
                        public DataSink,
                        public CLobbyDataSink,
                        public SocketSink,
                        public WebclientCallback {
 public:
  // The room that g_GlobalUnits names. The loading screen has made the server ready for it.
  static SingleGameLayer* create(GameScene* scene);
  ~SingleGameLayer() override;

  // Makes the server ready for a room, without a loading screen, and builds its scene.
  static SingleGameLayer* open(int room);

  FishLayer* fishLayer() const { return fish_; }
  GunLayer* gunLayer() const { return guns_; }
  UIGameLayer* display() const { return display_; }

  // --- Leaving ---

  // To the lobby. Once is enough.
  void ExitToll() override;
  // To the next room, for somebody who has got too rich for this one.
  void DialogConfirm(engine::Node* sender) override;
  void keyPressed(engine::Key key) override;

  // --- Out of gold ---

  // The smallest cannon of the room.
  void AutoLowConnon() override;
  // The player's relief comes after a while, the later the more often he has had it today.
  void UpdateShowQuickPayLayer(float) override;
  int GetFreeTime() override;

  // --- What the layers tell the room (FishCallback) ---

  void createFish(FishSpace::FishBase* fish, bool script) override;
  void freeFish(FishSpace::FishBase* fish) override;
  void fire(uint16_t chair, engine::Vec2 from, float angle) override;
  void changeCannon(uint16_t chair, uint16_t cannon) override;
  void flyOver(uint16_t chair, int score) override;
  void freeFishCallback(FishSpace::FishBase* fish) override;
  void startTimer(uint16_t chair) override;
  FishSprite* findLockFish(engine::Vec2 point) override;
  // That fish, or else a valuable one on the screen.
  FishSprite* findLockFish(int mainId, int subId) override;
  void flyCoin(uint16_t chair, engine::Vec2 from, int count, int score) override;
  void tideOver() override;
  void playerExit(uint16_t chair) override;
  void SendGetMorrowPurseScore() override;
  void SendGetFreeScoreScore() override;
  void userNewSkill(engine::Vec2 from, float angle, int value) override;

  // --- What the server tells the room ---

  void onDataEvent(uint16_t id, const void* data, uint16_t size) override;
  void onScoreEvent(ChangeScore* change) override;
  int onLobbyDataEvent(uint16_t id, const void* data, uint16_t size) override;
  void sendData(uint16_t id, uint16_t chair = kOwnChair) override;
  void sendData(uint16_t id, const void* data, uint16_t size, uint16_t chair = kOwnChair) override;

  // --- What dialogs and the display ask of it (SocketSink) ---

  bool SendLockCannon(uint16_t cannon, int pearls, uint8_t level, int score) override;
  void backLobby() override;
  bool SendSkill(uint16_t from, uint16_t to, uint8_t type, int value) override;
  // The numbers follow the scores by themselves.
  void UpdateScore(uint16_t, bool, bool, int, int) override {}
  bool SendPaySuccess(const std::string&, int, int, int, uint8_t) override { return true; }
  void SendShare(uint8_t kind) override;
  void SendReceiveLand() override {}
  void SendLockScene(uint16_t) override {}
  void CloseTimeRewardLayer() override;
  // A mini-game over the room is over.
  void SendMaryEnd() override { SetSmallGame(false); }
  void UpdateFreeFlag() override;
  void LockFish() override;
  void SetSmallGame(bool on) override;
  void SendFreeLockCannon(uint16_t cannon) override;
  void ShowTimePay() override;
  engine::Vec2 GetSelfBasePoint() override;

  // Whether the network is there (SingleGameNetwork.cpp).
  void CallBackAsyncHttpRes(const std::string& data, const std::string& url, int requestId,
                            int code) override;

  void enter() override;
  void entered() override;
  void leave() override;

 protected:
  explicit SingleGameLayer(GameScene* scene);
  // The match room has its own.
  virtual FishLayer* createFishLayer();
  virtual UIGameLayer* createUILayer();

 private:
  // An impact as the server gets it.
  template <class Header>
  struct Record {
    Header header;
    FishId fish[kMaxFishInRecord];
  };

  // Building and the step (SingleGameLayer.cpp)
  void addLayers();
  void step(float dt);
  void freeObject();
  void showScores();
  void playWaveEffect(float);
  void updateCheckLock(float);
  void closeRoom();

  // Hit tests (SingleGameHits.cpp)
  void collision(float dt);
  void checkBullet(FishBulletSprite* bullet);
  bool checkBulletFish(const FishBulletSprite& bullet);
  void checkNet(NetGroup& group);
  void checkSubmarine(const engine::Sprite& circle);
  void checkSkill(const SkillSprite& shot);
  void checkBombs();
  // All fish under the sprite, or only the locked one.
  void checkFish(const engine::Node& sprite, bool ignoreLock);
  void sendGameMsgImpact(uint16_t chair, int shotId, uint8_t kind);
  template <class Header>
  void sendHits(uint16_t id, Header header, uint16_t chair);

  // Answers (SingleGameAnswers.cpp)
  void onCatch(const CatchResult& result);
  void onShot(const ShotRecord& shot);
  void onSeat(const SeatRecord& record);
  void onSkillStart(const SkillRecord& skill);
  void onSkillEnd(uint8_t kind);
  void onTide(const TideRecord& tide);
  bool isBomb(const CatchResult& result) const;
  void showCaughtPrizes(const CatchResult& result, FishSprite* fish);
  int GetTaskScore(const FishSprite& fish, const CatchResult& result) const;
  void dropPrize(DropPrize dropped);

  // Dialogs (SingleGameDialogs.cpp)
  void onRoomLimit();
  void offerCannons();
  void openCannons(engine::Node*);
  void onUnlocked(uint16_t cannon);
  void checkEventCannon();

  // Effects (SingleGameEffects.cpp)
  void deadEffect(uint16_t chair, FishSprite* fish, uint16_t cannon, bool doubled, int taskScore, bool round);
  void flyCoins(const FishSprite& fish, uint16_t cannon, bool doubled, int caught, int& unpaid);
  void catchCardFish(uint16_t chair, FishSprite* fish, int cannon);
  void ComeCoralFairy();
  void startSkill(uint8_t kind);
  void StartSkillStop();
  void StartSkillBaoZou();
  void showTargetRings(int skill);
  void refuseShot();
  void showQuickPay();
  void allowQuickPay(float) { quickPayQuiet_ = false; }
  void boxBombExploded(int box);
  // The new skill lies in the cannon; the next touch fires it.
  void newSkillReady(int cannon);

  FishSpace::FishesManageServer* server_ = nullptr;
  BGLayer* sea_ = nullptr;
  FishLayer* fish_ = nullptr;
  NetLayer* nets_ = nullptr;
  NewSkillLayer* newSkill_ = nullptr;
  SubmarineLayer* submarine_ = nullptr;
  BulletLayer* bullets_ = nullptr;
  UIGameLayer* display_ = nullptr;
  GunLayer* guns_ = nullptr;
  GoldIconLayer* coins_ = nullptr;
  engine::Ref<TideLayer> tide_;
  engine::Ref<RoomGifts> gifts_;
  engine::Ref<CannonBans> bans_;

  bool active_ = false;  // the scene has come and the room isn't left
  bool tideRuns_ = false;
  bool left_ = false;
  int unanswered_ = 0;          // questions for the network, one after the other
  bool quickPayQuiet_ = false;  // the player has just been asked
  double owedMs_ = 0;           // frame time that the server hasn't stepped yet
  int cardFishCannon_ = 0;      // what a tap of its game pays
  float skillTime_ = 0;         // s since the new skill struck last
  std::vector<engine::Ref<engine::Sprite>> bombs_;
  // Kept so that a frame costs no memory.
  std::vector<engine::Ref<FishBulletSprite>> flying_;
  std::vector<FishSprite*> hits_;
};

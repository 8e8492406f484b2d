#pragma once

#include <vector>

#include "net/web/WebclientCallback.h"
#include "room/SeaRoom.h"
#include "server/CLobbyDataSink.h"
#include "server/payout/DropPrize.h"

class CannonBans;
class NewSkillLayer;
class RoomGifts;
class SkillSprite;
class SubmarineLayer;
class TideLayer;
class UIGameLayer;
struct ReliefAnswer;
struct VipRewardAnswer;

namespace FishSpace {
struct TaskGroupRecord;
}

// The fishing room: a sea with three table-mates, skills, bombs, submarines and the tide, and everything that
// the player can win and buy there. Its display is the UIGameLayer.
class SingleGameLayer : public SeaRoom, public CLobbyDataSink, public WebclientCallback {
 public:
  // The room that g_GlobalUnits names. The loading screen has made the server ready for it.
  static SingleGameLayer* create(GameScene* scene);
  ~SingleGameLayer() override;

  // Prepares the server for a room, without a loading screen, and builds its scene.
  static SingleGameLayer* open(int room);

  UIGameLayer* display() const { return display_; }

  // --- Leaving ---

  // Takes a player who has got too rich for this room to the next one.
  void DialogConfirm(engine::Node* sender) override;
  void ExitToll() override;
  // False while submarines sweep the sea: what they catch would be lost.
  bool mayLeave() override;

  // --- Out of gold ---

  // Gives the player the smallest cannon of the room.
  void AutoLowConnon() override;
  // Starts the wait for the player's relief. Each time he has had it today makes the wait longer.
  void UpdateShowQuickPayLayer(float) override;
  int GetFreeTime() override;

  // --- What the layers tell the room (FishCallback) ---

  engine::Node* tableMate(uint16_t chair) override;
  void createFish(FishSpace::FishBase* fish, bool script) override;
  void startTimer(uint16_t chair) override;
  FishSprite* findLockFish(engine::Vec2 point) override;
  // The fish with these ids, unless it has swum off; else a valuable one on the screen.
  FishSprite* findLockFish(int mainId, int subId) override;
  void flyCoin(uint16_t chair, engine::Vec2 from, int count, int score) override;
  void tideOver() override;
  void playerExit(uint16_t chair) override;
  void SendGetMorrowPurseScore() override;
  void SendGetFreeScoreScore() override;
  void userNewSkill(engine::Vec2 from, float angle, int value) override;

  // --- What the server tells the room ---

  void onDataEvent(uint16_t id, const void* data, uint16_t size) override;

  // --- What dialogs and the display ask of the room (SocketSink) ---

  bool SendLockCannon(uint16_t cannon, int pearls, uint8_t level, int score) override;
  void backLobby() override;
  bool SendSkill(uint16_t from, uint16_t to, SkillKind type) override;
  void CloseTimeRewardLayer() override;
  // Called when a mini-game in front of the room has ended.
  void SendMaryEnd() override { SetSmallGame(false); }
  void UpdateFreeFlag() override;
  void LockFish() override;
  void SetSmallGame(bool on) override;
  void SendFreeLockCannon(uint16_t cannon) override;
  void ShowTimePay() override;

  // Gets the answers that tell whether the network works (SingleGameNetwork.cpp).
  void CallBackAsyncHttpRes(const std::string& data, const std::string& url, int requestId,
                            int code) override;

  void enter() override;
  void entered() override;
  void leave() override;

 private:
  explicit SingleGameLayer(GameScene* scene);
  RoomDisplay* createDisplay() override;
  void addOwnLayers() override;
  // By then the stage's first formation is over, and ordinary fish fill the sea.
  int seaAge() const override { return 45; }
  // Stages lead back to the dice board.
  void wayOut() override;
  void freeObject() override;
  bool mayShoot(uint16_t chair) override;
  void updateCheckLock(float);

  // Hit tests (SingleGameHits.cpp)
  void collision(float dt) override;
  void checkSubmarine(const engine::Sprite& circle);
  void checkSkill(const SkillSprite& shot);
  void checkBombs();

  // Answers (SingleGameAnswers.cpp)
  void onCatch(const CatchResult& result) override;
  void showCaughtPrizes(const CatchResult& result, FishSprite* fish) override;
  void onSkillStart(const SkillRecord& skill);
  void onSkillEnd(SkillKind kind);
  void onTide(const TideRecord& tide);
  void dropPrize(DropPrize dropped);

  // Dialogs (SingleGameDialogs.cpp)
  void onTaskGroup(const FishSpace::TaskGroupRecord& group);
  void onRelief(const ReliefAnswer& relief);
  void onVipReward(const VipRewardAnswer&);
  void onRoomLimit();
  void offerCannons();
  void openCannons(engine::Node*);
  void onUnlocked(uint16_t cannon);
  void checkEventCannon();

  // Effects (SingleGameEffects.cpp)
  void deadEffect(uint16_t chair, FishSprite* fish, uint16_t cannon, bool doubled, int taskScore,
                  bool round) override;
  void catchCardFish(uint16_t chair, FishSprite* fish, int cannon);
  void ComeCoralFairy();
  void startSkill(SkillKind kind);
  void StartSkillStop();
  void StartSkillBaoZou();
  void showTargetRings(int skill);
  void refuseShot();
  void showQuickPay();
  bool isFirstPackDue() const;
  void allowQuickPay(float) { quickPayQuiet_ = false; }
  void boxBombExploded(int box);
  // The new skill lies in the cannon; the next touch fires it.
  void newSkillReady(int cannon);

  NewSkillLayer* newSkill_ = nullptr;
  SubmarineLayer* submarine_ = nullptr;
  UIGameLayer* display_ = nullptr;
  engine::Ref<TideLayer> tide_;
  engine::Ref<RoomGifts> gifts_;
  engine::Ref<CannonBans> bans_;

  bool isStage_ = false;  // a stage of the dice board; kept, as closeRoom() sets g_GlobalUnits.room to 0
  bool tideRuns_ = false;
  int unanswered_ = 0;          // network checks that have failed in a row
  bool quickPayQuiet_ = false;  // the player was offered gold only seconds ago
  int lotteries_ = 0;           // lottery tickets that the present catch has still to drop
  int cardFishCannon_ = 0;      // what a tap pays in the card fish's game
  float skillTime_ = 0;         // s since the new skill struck last
  std::vector<engine::Ref<engine::Sprite>> bombs_;
};

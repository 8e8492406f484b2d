#pragma once

#include <algorithm>
#include <vector>

#include "engine/scene/Sprite.h"
#include "room/cannon/GunRoom.h"
#include "room/fish/FishSprite.h"
#include "server/CLobbyDataSink.h"
#include "server/messages/DataSink.h"
#include "server/messages/GameMessages.h"
#include "ui/SocketSink.h"
#include "ui/scene/BaseViewLayer.h"
#include "ui/scene/GameScene.h"

class BGLayer;
class BulletLayer;
class FishBulletSprite;
class FishLayer;
class GoldIconLayer;
class GunLayer;
class NetLayer;
class RoomDisplay;
struct NetGroup;

namespace FishSpace {
class FishesManageServer;
}

// A room with a sea in which four seats shoot at fish. It steps the game server, tells it of every shot and
// of what the bullets hit, and shows what they catch. The fishing room is one of them; each other derives
// from it, too, and says only what is different there. The least is a name:
//
//   class Pond : public SeaRoom {
//    public:
//     static Pond* create(GameScene* scene) { return new Pond(scene); }
//
//    private:
//     using SeaRoom::SeaRoom;
//   };
//
//   SeaRoom::prepare(2);  // the fish of room 2
//   Ways::show(GameScene::with<Pond>()->scene());
//
// Rooms that the loading screen opens stand in room/Rooms.cpp.
//
// Its layers lie beside it in the scene, in the order of `Floor`. They reach the room as a FishCallback; the
// display and all dialogs reach it as the open screen's SocketSink.
class SeaRoom : public BaseViewLayer, public GunRoom, public DataSink, public SocketSink {
 public:
  ~SeaRoom() override;

  // Makes the server ready for a room, with no loading screen before it.
  static void prepare(int room);
  // The same, once its tables are read. Answers which picture lies behind its sea.
  static int prepareServer(int room);

  FishLayer* fishLayer() const { return fish_; }
  GunLayer* gunLayer() const { return guns_; }
  RoomDisplay* roomDisplay() const { return roomDisplay_; }

  // Leaves it. Once is enough.
  void ExitToll() override;
  void keyPressed(engine::Key key) override;

  // --- What the cannons ask (GunRoom): four seats in the corners, the player's own pace, and nobody beside
  // him ---

  std::vector<Seat> seats() const override;
  float fireInterval() const override;

  // --- What the layers tell the room (FishCallback) ---

  void createFish(FishSpace::FishBase* fish, bool script) override;
  void freeFish(FishSpace::FishBase* fish) override;
  void freeFishCallback(FishSpace::FishBase* fish) override;
  bool fire(uint16_t chair, engine::Vec2 from, float angle) override;
  void changeCannon(uint16_t chair, uint16_t cannon) override;
  void flyOver(uint16_t chair, int score) override;

  // --- What the server tells the room, and the way back ---

  void onDataEvent(uint16_t id, const void* data, uint16_t size) override;
  void onScoreEvent(ChangeScore* change) override;
  void sendData(uint16_t id, const void* data = nullptr, uint16_t size = 0, uint16_t chair = kOwnChair);

  engine::Vec2 GetSelfBasePoint() override;

  void enter() override;
  void entered() override;
  void leave() override;

 protected:
  // Where the layers lie in the scene, from the bottom up. A room puts its own between them.
  enum Floor {
    kSea,
    kFish,
    kNets,
    kAboveNets,
    kBelowBullets,
    kBullets,
    kRipples,
    kBelowDisplay,
    kCoins,  // below all that is to be read
    kDisplay,
    kGuns,
  };
  template <class Layer>
  Layer* put(Layer* layer, int floor) {
    scene()->add(layer, floor);
    return layer;
  }

  explicit SeaRoom(GameScene* scene);

  // --- What another room says differently ---

  virtual RoomDisplay* createDisplay();
  // The cannons are there already, the display comes after them.
  virtual void addOwnLayers() {}
  // Its number in the usage counters.
  virtual int usageNumber() const;
  // How many seconds old its sea is when the player comes; at 0 it begins with him, without a fish.
  virtual int seaAge() const { return 0; }
  // While it doesn't, no fish swims or comes; bullets still fly and hit.
  virtual bool isSeaMoving() const { return true; }
  // The room may refuse a shot, and say why.
  virtual bool mayShoot(uint16_t /*chair*/) { return true; }
  // What the left room leads to: the lobby.
  virtual void wayOut();

  virtual void onShot(const ShotRecord& shot);
  virtual void onCannonChanged(const CannonChange& change);
  virtual void onSeat(const SeatRecord& record);
  virtual void onCatch(const CatchResult& result);
  // Once for each step of the server.
  virtual void freeObject();
  // Once in a frame: what do bullets and nets touch?
  virtual void collision(float dt);

  // --- Hits (SeaRoomHits.cpp) ---

  // Collects all fish under the sprite, or only the locked one.
  void checkFish(const engine::Node& sprite, bool ignoreLock);
  const std::vector<FishSprite*>& hits() const { return hits_; }
  // Tells the server of the collected fish, behind a record that counts them.
  template <class Header>
  void sendHits(uint16_t id, Header header);
  void sendGameMsgImpact(uint16_t chair, int shotId, uint8_t kind);

  // --- Catches (SeaRoomCatches.cpp) ---

  // The fish dies and is celebrated as it deserves. `taskScore` is what a special fish takes along, in
  // multiples; with `round` the whole catch is celebrated later.
  virtual void deadEffect(uint16_t chair, FishSprite* fish, uint16_t cannon, bool doubled, int taskScore,
                          bool round);
  // Whether the seat's catches send coins flying to it; by default only those of the player do.
  virtual bool showsCoins(uint16_t chair) const;
  // What else a caught fish drops.
  virtual void showCaughtPrizes(const CatchResult&, FishSprite*) {}

  // Nothing of the room acts any more; what the server still says goes unheard.
  void closeRoom();
  bool isLeft() const { return left_; }

  FishSpace::FishesManageServer* server_ = nullptr;
  BGLayer* sea_ = nullptr;
  FishLayer* fish_ = nullptr;
  NetLayer* nets_ = nullptr;
  BulletLayer* bullets_ = nullptr;
  GunLayer* guns_ = nullptr;
  GoldIconLayer* coins_ = nullptr;

 private:
  void addLayers();
  void fillSea();
  void step(float dt);
  void showScores();
  void playWaveEffect(float);
  void allowCoinSound(float) { coinsMaySound_ = true; }

  void checkBullet(FishBulletSprite* bullet);
  bool checkBulletFish(const FishBulletSprite& bullet);
  void checkNet(NetGroup& group);

  bool isBomb(const CatchResult& result) const;
  int GetTaskScore(const FishSprite& fish, const CatchResult& result) const;
  void flyCoins(uint16_t chair, const FishSprite& fish, uint16_t cannon, bool doubled, int caught,
                int& unpaid);

  RoomDisplay* roomDisplay_ = nullptr;
  bool active_ = false;  // the scene has come and the room isn't left
  bool left_ = false;
  bool coinsMaySound_ = true;
  double owedMs_ = 0;  // frame time that the server hasn't stepped yet
  // Kept so that a frame costs no memory.
  std::vector<engine::Ref<FishBulletSprite>> flying_;
  std::vector<FishSprite*> hits_;
};

template <class Header>
void SeaRoom::sendHits(uint16_t id, Header header) {
  struct {
    Header header;
    FishId fish[kMaxFishInRecord];
  } record;
  size_t count = std::min<size_t>(hits_.size(), kMaxFishInRecord);
  header.count = static_cast<uint16_t>(count);
  record.header = header;
  for (size_t i = 0; i < count; ++i) record.fish[i] = {hits_[i]->mainId, hits_[i]->subId};
  sendData(id, &record, static_cast<uint16_t>(sizeof(Header) + count * sizeof(FishId)));
}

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
// of what the bullets hit, and shows what they catch. All such rooms derive from it, the fishing room
// included, and override only what is different there. The smallest one:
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

  // Prepares the server for a room that opens without a loading screen.
  static void prepare(int room);
  // The same, once the room's tables have been read. Returns the id of the sea's background.
  static int prepareServer(int room);

  FishLayer* fishLayer() const { return fish_; }
  GunLayer* gunLayer() const { return guns_; }
  RoomDisplay* roomDisplay() const { return roomDisplay_; }

  // Leaves the room. Further calls do nothing.
  void ExitToll() override;
  void keyPressed(engine::Key key) override;

  // --- What the cannons ask (GunRoom): four seats in the corners, the player's fire speed, and no
  // table-mates ---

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
    kCoins,  // below all texts and numbers
    kDisplay,
    kGuns,
  };
  template <class Layer>
  Layer* put(Layer* layer, int floor) {
    scene()->add(layer, floor);
    return layer;
  }

  explicit SeaRoom(GameScene* scene);

  // --- What other rooms override ---

  virtual RoomDisplay* createDisplay();
  // Called between the creation of the cannons and that of the display.
  virtual void addOwnLayers() {}
  // The room's number in the usage counters.
  virtual int usageNumber() const;
  // How many seconds the sea has been running when the player comes in; with 0 he finds it empty.
  virtual int seaAge() const { return 0; }
  // While this is false, no fish swims or comes; bullets still fly and hit.
  virtual bool isSeaMoving() const { return true; }
  // False refuses the shot; the room has told the player why.
  virtual bool mayShoot(uint16_t /*chair*/) { return true; }
  // Where the player goes when he leaves the room; the lobby, unless a room overrides it.
  virtual void wayOut();

  virtual void onShot(const ShotRecord& shot);
  virtual void onCannonChanged(const CannonChange& change);
  virtual void onSeat(const SeatRecord& record);
  virtual void onCatch(const CatchResult& result);
  // Called once for each step of the server: removes the nets and fish that are gone.
  virtual void freeObject();
  // Called at most once a frame: finds what bullets and nets touch.
  virtual void collision(float dt);

  // --- Hits (SeaRoomHits.cpp) ---

  // Collects all fish under the sprite, or only the locked one.
  void checkFish(const engine::Node& sprite, bool ignoreLock);
  const std::vector<FishSprite*>& hits() const { return hits_; }
  // Sends `header`, with its `count` filled in, followed by the ids of the collected fish.
  template <class Header>
  void sendHits(uint16_t id, Header header);
  void sendGameMsgImpact(uint16_t chair, int shotId, uint8_t kind);

  // --- Catches (SeaRoomCatches.cpp) ---

  // Plays the fish's death. `taskScore`: the summed value of the fish that die together, itself included.
  // `round`: the fish is part of a bomb's catch, which gets one win effect for all.
  virtual void deadEffect(uint16_t chair, FishSprite* fish, uint16_t cannon, bool doubled, int taskScore,
                          bool round);
  // Whether the seat's catches send coins flying to it; by default only those of the player do.
  virtual bool showsCoins(uint16_t chair) const;
  // Shows what else a caught fish drops.
  virtual void showCaughtPrizes(const CatchResult&, FishSprite*) {}

  // Stops everything in the room, and ignores what the server still says.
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
  bool active_ = false;  // the room is on the screen and hasn't been left
  bool left_ = false;
  bool coinsMaySound_ = true;
  double owedMs_ = 0;  // frame time that the server hasn't stepped yet
  // Members, so that a frame allocates nothing.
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

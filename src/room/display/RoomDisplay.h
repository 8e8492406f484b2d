#pragma once

#include <array>
#include <cstdint>
#include <string>

#include "ui/scene/BaseViewLayer.h"

class FishCallback;
class FishLayer;
class FishSprite;
class GunLayer;
class LockFish;
class NumberScroll;
class SocketSink;
class WinEffects;

namespace FishSpace {
class FishBase;
}

// What every room shows over its sea: the plates and cannons of the four seats, what they win, the lock, and
// the arrow that tells the player which cannon is his. It can be used as it is. It has no buttons, and
// nothing appears in it that the room hasn't asked for: a room with more to show derives its own display from
// it.
//
//   RoomDisplay* display = RoomDisplay::create(scene);
//   display->initInterface(this, this, guns, fish);
//   scene->add(display, kDisplayZ);
//
// A SeaRoom does that by itself, with what its createDisplay() makes.
class RoomDisplay : public BaseViewLayer {
 public:
  // Tags of children. When each seat has such a child, its tag is this number plus the chair.
  enum SeatTag : int {
    kFace = 2,  // the plate behind the cannon; touching it counts as touching the cannon
    kScore = 35,
    kVip = 39,
    kMedal = 54,
    kMedalName = 58,
    kTip = 300,
    kPlate = 311,
    kOwnArrow = 330,
  };

  // Where the coins of each seat fly to: the middle of its plate.
  static std::array<engine::Vec2, kChairs> m_GoldIconPoint;

  static RoomDisplay* create(GameScene* scene);
  ~RoomDisplay() override;
  // Call it before the display enters the scene. It registers the display with the cannons.
  void initInterface(FishCallback* room, SocketSink* sink, GunLayer* guns, FishLayer* fish);

  // For the parts of a display and the table-mates.
  FishCallback* room() const { return room_; }
  SocketSink* sink() const { return sink_; }
  GunLayer* guns() const { return guns_; }
  FishLayer* fishLayer() const { return fish_; }
  WinEffects* wins() const { return wins_.get(); }

  // --- Seats (SeatPanels.cpp) ---

  engine::Vec2 platePoint(uint16_t chair) const;
  virtual void drawScore(uint16_t chair);
  void updateVip(uint16_t chair);
  void updateMedal(uint16_t chair);
  virtual void drawGun(uint16_t chair);
  void removeScore(uint16_t chair);
  // Rolls the seat's number to this score.
  void showScore(uint16_t chair, int64_t score);
  // Somebody sits down; somebody gets up.
  virtual void comeIn(uint16_t chair);
  virtual void exitGame(uint16_t chair);
  // Changes to `cannon`, or if that is 0 to the next one up or down.
  void changeCannon(uint16_t chair, bool up, uint16_t cannon);
  // Whether the point lies on that seat's cannon.
  bool CheckTouchGun(uint16_t chair, engine::Vec2 point) const;
  // Whether the point lies on any cannon or plate: then the touch isn't meant for the sea.
  bool isOnSeat(engine::Vec2 point) const;
  // An arrow bobs over the player's cannon for some seconds.
  void showOwnSeat();

  // --- What the player's cannon may do ---

  // False while somebody has banned it, or something covers the sea.
  virtual bool mayFire() const { return true; }
  // Whether the cannon fires without a finger on the sea.
  virtual bool isAutoFire() const { return false; }

  // --- The lock ---

  LockFish* getLockFish() const { return lock_.get(); }
  FishSprite* getLockFishSprite() const;
  // Whether something holds the fish, so that it stays even when its time in the sea is over.
  virtual bool checkLightFish(const FishSpace::FishBase&) const { return false; }
  // A fish is about to leave the sea: drops every reference to it.
  virtual void freeFishCallback(const FishSprite* fish);

  // --- What is celebrated ---

  void addScoreNum(uint16_t chair, engine::Vec2 point, int multiple, bool doubled, int score);
  // WinEffects.h describes the next three.
  void addRoundEffect(uint16_t chair, int kind, int score, uint16_t cannon, bool doubled, int shown);
  void addGoldSuperposition(uint16_t chair, uint16_t coins, int score);
  void AddBaoJiEffect(engine::Vec2 point, bool critical);
  // Shows a short text at a point for some seconds.
  void addTip(engine::Vec2 point, const std::string& text);
  // Plays one movement of an armature, and removes it.
  void playOnce(const std::string& armature, const std::string& movement, engine::Vec2 place);

  void enter() override;

 protected:
  explicit RoomDisplay(GameScene* scene);
  // Which kind of cannon stands before that seat.
  virtual int gunKind(uint16_t chair) const;

 private:
  FishCallback* room_ = nullptr;
  SocketSink* sink_ = nullptr;
  GunLayer* guns_ = nullptr;
  FishLayer* fish_ = nullptr;
  engine::Ref<LockFish> lock_;
  engine::Ref<WinEffects> wins_;
  std::array<NumberScroll*, kChairs> rolls_{};
};

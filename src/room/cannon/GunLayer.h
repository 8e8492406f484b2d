#pragma once

#include <array>
#include <cstdint>
#include <map>
#include <vector>

#include "room/cannon/GunRoom.h"
#include "ui/scene/BaseViewLayer.h"

class Cannon;
class Player;
class RoomDisplay;

// All cannons of a room. It aims the player's cannon at his finger, and lets every seat fire no faster than
// the room allows: a held finger and the auto-fire keep firing at that pace. The simulated table-mates hang
// in it and fire through it, too.
//
// Angles are radians, clockwise from up.
class GunLayer : public BaseViewLayer {
 public:
  // What belongs to a seat, by tag; that of chair 0, the others follow.
  enum Tag : int { kOxMark = 135, kPlayer = 139 };

  // The display sets itself when it is wired to the room; it tells which touches are
  // meant for a cannon, and whether the player's own may fire.
  static GunLayer* create(GameScene* scene, GunRoom* room);
  void setDisplay(RoomDisplay* display) { display_ = display; }
  RoomDisplay* display() const { return display_; }

  // Where the cannon of a chair stands: bullets start there, prizes fly there, plates lie beside it.
  engine::Vec2 GetBasePoint(uint16_t chair) const;
  engine::Vec2 GetSelfBasePoint() const;

  // --- What the seats show ---

  // Another value on a cannon: stores it, flashes, and shows the cannon that goes with it.
  void changeCannon(uint16_t chair, uint16_t cannon);
  // Shows the values of all seats, and who is still awaited.
  void updateCannon();
  // Puts a cannon of that kind before somebody who has sat down.
  void addGun(uint16_t chair, int kind);
  void removeGun(uint16_t chair);
  void ChangeCannonAni(uint16_t chair);

  // --- Firing ---

  // Both aim first, and do nothing when the chair can't fire now.
  void fire(uint16_t chair, engine::Vec2 target);
  void fire(uint16_t chair, float angle);
  bool checkFire(uint16_t chair);
  // The player's cannon fires by itself where it points.
  void startauto();
  void stopauto();
  float getAngel(uint16_t chair) const;  // 1 without a cannon
  void setGunRotation(uint16_t chair, float angle);
  float fireInterval() const { return room_->fireInterval(); }

  // --- Table-mates ---

  void pausePlayer();
  void resumePlayer();
  // Whether somebody has banned that seat's cannon.
  bool GetPlayerJinPao(uint16_t chair) const;
  // Who plays at that seat, in a fishing room; null at the player's own.
  Player* player(uint16_t chair) const;
  void SetPlayerJinPao(uint16_t chair, bool banned);
  // The table-mate bans the cannon of another seat after so many seconds.
  void useStopSkill(uint16_t chair, uint16_t target, float seconds);

  // --- The boss room (BossGuns.cpp) ---

  // Its seats are three cannons, 0 to 2, side by side below. They are all the player's, aim by themselves,
  // and only show the shots that the room decides on.
  static constexpr int kBossGuns = 3;
  static std::vector<GunRoom::Seat> seats_BossGame();
  engine::Vec2 GetBasePoint_BossGame(int index) const;
  void addGun_BossGame(int index, uint16_t chair, int kind);
  void ChangeCannonAni_BossGame(int index);
  void fire_BossGame(int index);

  // --- Effects ---

  void fixBombDown();    // a bomb shakes the layer
  void readyUseSkill();  // the next touch fires the new skill

  bool touchBegan(const engine::Touch& touch) override;
  void touchMoved(const engine::Touch& touch) override;
  void touchEnded(const engine::Touch& touch) override;
  void enter() override;

  // --- Nothing in the game calls these ---

  // A fan of three shots of the player's cannon, whatever its pace.
  void autofire();

 private:
  GunLayer(GameScene* scene, GunRoom* room);
  // Null when there is no such seat.
  Cannon* cannon(size_t chair) const { return chair < cannons_.size() ? cannons_[chair] : nullptr; }
  Cannon* ownCannon() const;
  float angleTo(uint16_t chair, engine::Vec2 point) const;
  void allowFire(float);
  void testautofire(float);
  void shoot();

  GunRoom* room_;
  RoomDisplay* display_ = nullptr;
  std::vector<Cannon*> cannons_;  // by chair
  std::array<bool, kChairs> ready_{};
  uint16_t fireSpeed_;  // that the pace was set to
  // The fingers on the sea, and from when on each fires, in ms of the clock; 0 = it hasn't fired yet.
  std::map<int, int64_t> fingers_;
};

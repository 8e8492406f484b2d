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
// the room allows: a held finger and the auto-fire keep firing at that pace. The simulated table-mates are
// its children, and fire through it, too.
//
// Angles are radians, clockwise from up.
class GunLayer : public BaseViewLayer {
 public:
  // Tags of what belongs to chair 0; those of the other chairs follow.
  enum Tag : int { kOxMark = 135, kPlayer = 139 };

  // The display registers itself when it is connected to the room. It decides which touches are meant for a
  // cannon, and whether the player's own may fire.
  static GunLayer* create(GameScene* scene, GunRoom* room);
  void setDisplay(RoomDisplay* display) { display_ = display; }
  RoomDisplay* display() const { return display_; }

  // Where the cannon of a chair stands: bullets start there, prizes fly there, plates lie beside it.
  engine::Vec2 GetBasePoint(uint16_t chair) const;
  engine::Vec2 GetSelfBasePoint() const;

  // --- What the seats show ---

  // Gives a cannon another value: stores it, flashes, and shows the cannon that goes with it.
  void changeCannon(uint16_t chair, uint16_t cannon);
  // Shows the cannon values of all seats, and the sign on empty ones.
  void updateCannon();
  // Shows a cannon of that kind, if somebody has sat down there.
  void addGun(uint16_t chair, int kind);
  void removeGun(uint16_t chair);
  void ChangeCannonAni(uint16_t chair);

  // --- Firing ---

  // Aims the chair's cannon and fires, unless it can't fire now.
  void fire(uint16_t chair, engine::Vec2 target);
  void fire(uint16_t chair, float angle);
  bool checkFire(uint16_t chair);
  // From startauto() on, the player's cannon keeps firing while a finger is down or the auto-fire is on.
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
  // The table-mate at that seat of a fishing room; null at the player's own.
  Player* player(uint16_t chair) const;
  void SetPlayerJinPao(uint16_t chair, bool banned);
  // The table-mate bans the cannon of another seat after that many seconds.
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
  uint16_t fireSpeed_;  // the fire speed that the present pace was made for
  // The fingers on the sea, each with the time from which it keeps firing, in ms of the clock; 0 = its first
  // shot is still due.
  std::map<int, int64_t> fingers_;
};

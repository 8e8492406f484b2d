#pragma once

#include <array>
#include <cstdint>
#include <map>
#include <vector>

#include "engine/base/Geometry.h"
#include "server/CLobbyDataSink.h"
#include "server/FishesManageServer.h"
#include "server/messages/DataSink.h"
#include "server/messages/FishCallback.h"
#include "server/payout/CardHand.h"

// Stands in for the screens: it starts the game server as they do, sits down in a room, answers what the
// server says, and plays all four seats. Each seat fires at its pace at fish on the screen, one fish to a
// shot.
class StandIn : public DataSink, public FishCallback {
 public:
  // One kind of fish, as one seat has shot at it.
  struct Count {
    int64_t shots = 0;
    int64_t catches = 0;
    double cost = 0;
    double paid = 0;
    double expected = 0;  // what the odds of each shot promised
  };
  // Ordinary fish by type, from 0; special ones by kind, from kSpecial.
  static constexpr int kSpecial = 1000;
  using Counts = std::map<int, Count>;

  static constexpr double kStep = 0.025;  // s

  // Does what happens before the first room: logo, login and lobby. Called once a run, after the folders are
  // set.
  static void startGame();

  StandIn() = default;
  ~StandIn() override;
  void enterRoom(int room, uint16_t chair = 0);
  void leaveRoom();

  // Shots a second of the player, and of each table-mate.
  void setPace(double own, double others) {
    pace_ = own;
    othersPace_ = others;
  }
  // At least that many fish are always there, whatever the stage brings.
  void setFish(int least) { leastFish_ = least; }
  // What the player is given whenever he has run out of gold; 0 = he stops.
  void setRelief(int64_t gold) { relief_ = gold; }
  // How often a second the player taps when he has caught a card fish; 0 = he leaves its hand alone.
  void setTaps(double taps) { taps_ = taps; }
  // Moves the sea on by 25 ms; everybody fires who is due. `seconds` is how much time passes for the players.
  void step(double seconds = kStep);
  // One shot; false when there was nothing to shoot at, or the server refused.
  bool shootAtAny(uint16_t chair);
  bool shootAt(uint16_t chair, const FishSpace::FishBase& fish);

  const Counts& counts(uint16_t chair) const { return counts_[chair]; }

  void onDataEvent(uint16_t id, const void* data, uint16_t size) override;
  void onScoreEvent(ChangeScore*) override {}
  void sendData(uint16_t id, const void* data = nullptr, uint16_t size = 0, uint16_t chair = kOwnChair);
  void createFish(FishSpace::FishBase*, bool) override {}
  void freeFish(FishSpace::FishBase*) override {}

 protected:
  // Whether the fish is on the screen, between two heights that count from its lower edge.
  static bool isOnScreen(const FishSpace::FishBase& fish, float from = 0, float to = engine::kDesignHeight);
  // What the next shot is for; null when there is nothing to shoot at.
  virtual const FishSpace::FishBase* chooseFish();

 private:
  void fillSea();
  // What the hand of the present card fish brings, and how it is played.
  CardHandResult cardHand(int cannon) const;
  uint16_t nextShotId();
  void replaceIfBroke(uint16_t chair);

  FishSpace::FishesManageServer* server_ = nullptr;
  double pace_ = 0;
  double othersPace_ = 0;
  std::array<double, kSeats> due_{};  // shots that a seat may fire now
  std::array<Counts, kSeats> counts_;
  std::vector<const FishSpace::FishBase*> inRange_;
  int leastFish_ = 0;
  int64_t relief_ = 0;
  double taps_ = 0;
  uint16_t lastShotId_ = 255;
  ShotRecord echo_;  // the last shot that the server accepted
  bool accepted_ = false;
  CatchResult catch_;
  bool caught_ = false;
};

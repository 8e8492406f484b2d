#pragma once

#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "StandIn.h"
#include "core/saved/LocalDataHelper.h"
#include "server/CLobbyDataSink.h"
#include "server/cannons/RoomPrices.h"
#include "server/player/UserScoreStatus.h"
#include "server/sea/FishBase.h"
#include "support/NewDevice.h"

// A room in which nothing comes by itself. A fish of type N pays N times the cannon and stays on its spot for
// a minute; a table-mate's shot at a fish of type 1 always catches it. All messages of the server are kept,
// and answered as the screens would.
class QuietSea : public StandIn {
 public:
  struct Message {
    uint16_t id;
    std::string bytes;

    template <class Record>
    Record as() const {
      Record record;
      EXPECT_TRUE(takeRecord(bytes.data(), static_cast<uint16_t>(bytes.size()), record));
      return record;
    }
  };

  // `limits` stands in toll.ini's place.
  explicit QuietSea(int room = 1, const std::string& limits = "") {
    if (!limits.empty()) device.put("toll.ini", limits);
    std::string types;
    for (int type = 1; type < 100; ++type) {
      types += "[" + std::to_string(type) + "]\nPLIST_NAME=fish.plist\nFISHKIND=3\nLIFE_GOLD_VALUE=" +
               std::to_string(type == kUncatchable ? 20000 : type) + "\n";
    }
    device.put("toll" + std::to_string(room) + "_fish.conf", types);
    device.put("toll" + std::to_string(room) + "_task.ini", types);
    device.put("toll.conf",
               "[" + std::to_string(room) + "]\nTOLL_GATE_BACKGROUND=1\nTOLL_GATE_CON_TIME=6000\n");
    std::string spot = "1\n";
    for (int step = 0; step < kSpotSteps; ++step) spot += "(500,300,90,0)\n";
    device.put("1.dat", spot);
    device.put("trackbig.dat", "1.dat\n");
    for (const char* list :
         {"tracksmall.dat", "tracktask.dat", "script.dat", "LineUp.dat", "randSwatch.dat"}) {
      device.put(list, "\n");
    }
    device.put(
        "LockInfo.ini",
        "[lock1]\nCANNON=1,1,0,0,0\n[lock2]\nCANNON=10,1,0,0,0\n[lock3]\nCANNON=100,1,0,0,0\n"
        "[lock4]\nCANNON=1000,1,0,0,0\n[lock5]\nCANNON=10000,1,0,0,0\n[lock6]\nCANNON=12000,1,5,100,0\n"
        "[toll1]\nSCENE=1,5,2000\n[toll2]\nSCENE=1,5,2000\n[toll3]\nSCENE=1,5,2000\n"
        "[toll4]\nSCENE=1,5,2000\n");
    // A table-mate's odds are those of the fish, the player's are 0.85 of them.
    device.put("FishControl.ini", "[8]\nSysRate=0\n[NEW_CONFIG]\nAccidentScore=1000000000\n");
    device.put("GameConfig.ini",
               "[CONFIG]\nInitUserScore=2000\nAndroidRate0=100\n"
               "[SKILL]\nSkillTime1=10\nSkillTime3=10\nSkillTime4=10\nSkillTime6=10\n"
               "[BOXBOMB]\nBoxBomb_BaseScore0=500\nBoxBomb_Score0=1000\nBoxBomb_Mulity0=2\n");
    startGame();
    RoomPrices::loadLockInfo();
    enterRoom(room);
    rich();
    messages.clear();
  }

  ~QuietSea() override { leaveRoom(); }

  static constexpr int kSpotSteps = 2400;
  static constexpr int kUncatchable = 90;  // the type of a fish that is too dear to be caught

  FishSpace::FishesManageServer& server() { return *FishSpace::FishesManageServer::share(true); }

  // A fish that pays `life` times the cannon.
  FishSpace::FishBase* fish(int life, int kind = FishSpace::FishBase::kOrdinary) {
    return server().CreateSingleTrackFish(life, true, kind, server().AddNowTollGateFishMaxID(), 1, 0, 0, 0,
                                          0);
  }
  // Gives everybody a million gold.
  void rich() {
    server().UpdateServerScore(1000000 - server().getRealScore(), false);
    for (uint16_t chair = 0; chair < kSeats; ++chair) server().getOtherUserScore(chair)->lScore = 1000000;
  }
  void cannon(uint16_t chair, uint16_t value) {
    CannonChange change{chair, value, 0};
    request(GameRequest::ChangeCannon, change);
  }

  template <class Record>
  void request(uint16_t id, const Record& record, uint16_t chair = kOwnChair) {
    sendData(id, &record, sizeof record, chair);
  }
  void shoot(uint16_t chair, uint16_t shotId, uint16_t cannon = 10) {
    ShotRecord shot;
    shot.chair = chair;
    shot.shotId = shotId;
    shot.cannon = cannon;
    request(GameRequest::Shot, shot);
  }
  // Sends an impact record of any kind, followed by its fish.
  template <class Header>
  void impact(uint16_t id, Header header, const std::vector<FishSpace::FishBase*>& fish) {
    header.count = static_cast<uint16_t>(fish.size());
    std::string bytes(reinterpret_cast<const char*>(&header), sizeof header);
    for (const FishSpace::FishBase* one : fish) {
      FishId fishId{one->mainId, one->subId};
      bytes.append(reinterpret_cast<const char*>(&fishId), sizeof fishId);
    }
    sendData(id, bytes.data(), static_cast<uint16_t>(bytes.size()), kOwnChair);
  }
  void hit(uint16_t chair, uint16_t shotId, const std::vector<FishSpace::FishBase*>& fish) {
    ImpactRecord header;
    header.chair = chair;
    header.shotId = shotId;
    impact(GameRequest::Impact, header, fish);
  }

  std::vector<uint16_t> ids() const {
    std::vector<uint16_t> all;
    for (const Message& message : messages) all.push_back(message.id);
    return all;
  }
  int count(uint16_t id) const {
    int found = 0;
    for (const Message& message : messages) found += message.id == id;
    return found;
  }
  // The newest message of that number; an empty one when there is none.
  Message last(uint16_t id) const {
    for (size_t i = messages.size(); i-- > 0;) {
      if (messages[i].id == id) return messages[i];
    }
    return {};
  }

  void onDataEvent(uint16_t id, const void* data, uint16_t size) override {
    // A catch is always handed over whole.
    size_t whole = id == GameAnswer::Catch ? sizeof(CatchResult) : size;
    messages.push_back({id, std::string(static_cast<const char*>(data), data ? whole : 0)});
    StandIn::onDataEvent(id, data, size);
  }
  void freeFish(FishSpace::FishBase* fish) override { freed.push_back(fish->mainId); }

  NewDevice device;
  std::vector<Message> messages;
  std::vector<int> freed;
};

#pragma once

#include <cstdint>
#include <initializer_list>
#include <map>
#include <vector>

#include "server/messages/GameMessages.h"
#include "server/sea/FishConfInfo.h"

class ReadIniHelper;

namespace FishSpace {

class FishBase;
class FishesManageServer;

// When a special fish comes.
struct FishTaskInfo {
  int32_t kind = 0;
  int32_t time = 0;  // seconds between two chances
  int32_t rate = 0;  // per cent
  std::vector<uint8_t> fishKinds;
  int32_t periodTimer = 0;  // ms
  int32_t noticeTimer = 0;  // ms
};

// A formation has been caught through one of its fish.
struct TaskGroupRecord {
  static constexpr uint16_t kAnswer = 13;
  int32_t kind = 7;
  int32_t main = 0;
  int32_t sub = 0;
};
static_assert(sizeof(TaskGroupRecord) == 12);

// The special fish of a stage: the announced boss, formations that die together, bombs, and the chain, which
// ties together all fish of chosen types that come within some seconds. It knows when they come, which fish
// belong together, and what a caught one takes with it.
//
// HOW A SPECIAL FISH IS MADE that brings a prize:
//   - it gets the next number below, before kKinds. Such a fish pays no gold, no bomb takes it, and no match
//     has it. One that comes only with an event stands in comesWithAnEvent(), and has a line in mayCome();
//   - its looks: a line in resources/art/species.txt, whose "life" says how hard it is to catch, and in
//     tools/artist/creatures/Special.cpp a function that draws it, with a line in the table at the end;
//   - when it comes, and to which rooms: a line in resources/tracks/special.txt; on which ways: its number in
//     the line "swimmer special" of curves.txt beside it;
//   - what it gives: fishCaught() of the feature that keeps such things, the bag for most. A feature that has
//     none yet gets one, and app/PlayerFeatures.cpp calls it;
//   - what flies out of it: that function calls DropPrize::from(). The thing gets a number at the end of
//     server/payout/DropPrize.h and a picture in room/display/WinEffects.cpp;
//   - what the player reads of it: a row in resources/lumaroke/StudioUI/FishHelpSpecial.json.
// In a script, `give fish 24` brings number 24 for a look, and `give catch 24` catches it.
class FishTask {
 public:
  enum Kind : int32_t {
    kBoss = 6,
    kChain = 7,
    kFirecracker = 8,
    kFootball = 9,
    kGift = 11,  // brings an advert
    kBigThree = 12,
    kBigFour = 13,
    kScreenBomb = 14,
    kSameBomb = 15,
    kBigBoss = 16,
    kCardFish = 17,
    kFirstGem = 18,  // the gem carriers, whose points the prize exchange takes
    kLastGem = 23,
    kBag = 24,
    kKinds  // one more than the last kind
  };
  // Each kind from kCardFish on has a prize of its own: no box bomb and no submarine takes it, and no match
  // has it.
  static bool carriesPrize(int kind) { return kind >= kCardFish; }

  static FishTask* share();
  // The server that the fish are put into; null when it is destroyed.
  void setServer(FishesManageServer* server) { server_ = server; }

  // Reads a stage's special fish from "toll%d_task.ini". No fish may be alive.
  void readConfig(int stage);
  // Appends the special fish of any stage without loading it.
  static void AnalyCfg(std::vector<SingleFishInfo>& out, int stage);
  void ParseConfig(const ReadIniHelper& file);
  SingleFishInfo* getFishInfo(int kind);
  FishTaskInfo* getFishTaskInfo(int kind);
  const std::vector<SingleFishInfo>& getFishInfos() const { return fishInfos_; }

  // Moves on by one 25 ms step.
  void Update();
  void createTaskFish(int kind);
  void CreateBigThreeFish(int kind, int track);
  void CreateBigFourFish(int kind, int track);
  void CreateSameBomb(int kind, int track);
  int RandTaskFish(int kind) const;
  // Adds a new fish of the swatch to the chain, if the chain is on and takes fish of that type.
  void AtvTaskFish(FishBase* fish);

  // Counts the catch of a special fish, lists the fish that die with it, and returns what the catch pays.
  int fishDead(uint16_t chair, int extra, int kind, uint16_t multiple, std::vector<FishBase*>& out);
  // The summed lives of a chain or formation.
  int GetTaskScore(int kind);
  // Drops fish that are no longer alive from the chain and the formations.
  void EraseVCFish();
  // A fish leaves the sea: removes it from the chain and the formations.
  void forgetFish(FishBase* fish);

  void SendTaskBossNotice();

  // Ends the double shot of a chair: timer ids 100 to 103.
  void OnTimerTaskEvent(int id, int param);
  // A double shot costs no more, pays double, and catches half as often. Nothing in the game switches it on.
  uint8_t DoubleAtv(uint16_t chair) const;
  bool isOpen(int kind) const;
  void setOpen(int kind, bool open);
  // Called when the player leaves the room.
  void ResetFishTask();

  static FishTask* g_pFishTask;

  // --- Nothing in the game calls these (server/unused/SpareServer.cpp) ---

  void SendTaskFish(uint8_t kind, int a, int b);
  void setDoubleAtv(uint16_t chair, bool on);  // the double shot
  // Whether the player has never caught a fish of that kind.
  bool isFirstKill(int kind) const;

 private:
  struct Offset {
    int x;
    int y;
  };

  FishTask();
  void loadFinishTaskCount();
  void updateDelayTrack();
  void ageChain();
  void endChain();
  // Puts a fish of that type into the sea and shows it in the room. Null when there is no place for it.
  FishBase* addFish(int type, int kind, int track, int x, int y);
  // Adds several fish of one type, drawn from those of the kind. They die together.
  void addFormation(int kind, int track, std::initializer_list<Offset> places, std::vector<FishBase*>& list);
  void countKill(int kind);
  // The fish that die with a caught one of that kind; null when it dies alone.
  std::vector<FishBase*>* companionsOf(int kind);

  FishesManageServer* server_ = nullptr;
  std::vector<SingleFishInfo> fishInfos_;  // here `type` is the kind
  std::vector<FishTaskInfo> tasks_;
  bool open_[kKinds] = {};
  int32_t killCounters_[kKinds] = {};
  bool bossPending_ = false;
  bool double_[kSeats] = {};        // by chair
  int32_t chainTimer_ = 0;          // ms
  std::map<int, int> tracksInUse_;  // track id -> steps since a fish was put on it
  std::vector<FishBase*> chain_;
  std::vector<FishBase*> three_;
  std::vector<FishBase*> four_;
};

}  // namespace FishSpace

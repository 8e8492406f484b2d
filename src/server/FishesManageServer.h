#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "server/messages/GameMessages.h"
#include "server/sea/FishesManage.h"

class FishContral;
class CLobbyDataSink;
struct CardHandResult;
struct Request;
struct UserScoreStatus;

namespace FishSpace {

// A random number from a to b, both included; b when b isn't above a.
int RandInt(int a, int b);

// The game server, inside the game: it keeps the sea of the present room, charges shots, decides what is
// caught, moves the player's score, and answers the screens as a server far away would. Rooms talk to it with
// game messages, all other screens and helpers with lobby messages.
class FishesManageServer : public FishesManage {
 public:
  static constexpr uint16_t kMaxFreeCannon = 10000;  // larger cannons have to be unlocked

  // A bullet on its way, until its net closes.
  struct Shot {
    uint16_t chair = 0;
    uint16_t shotId = 0;
    uint16_t cannon = 0;
    uint8_t doubled = 0;

    // What a multiple of 1 pays: the cannon, or twice the cannon for a double shot.
    uint16_t value() const { return static_cast<uint16_t>(cannon * (doubled ? 2 : 1)); }
  };

  // Null when there is no server yet and `create` is false.
  static FishesManageServer* share(bool create);
  static void purge();
  static FishesManageServer* m_pFishManage;
  static bool m_bIsStart;

  // Prepares the server for the next room.
  virtual void loadCfg();
  // 0 in a room, 1 in the lobby, 3 on the logo screen.
  void setMode(uint8_t mode) { mode_ = mode; }
  uint8_t getMode() const { return mode_; }
  // Empties the sea and, with `start`, begins the stage; a swatch or line-up of 0 means a random one.
  virtual void ShowStartNextTollGateID(int stage, int swatch, int lineup, int first, int, bool start);
  using FishesManage::Update;
  virtual void Update(int steps);
  void OnTimerEvent(int id, int param) override;
  // Calls Features::secondPassed() each second from now on, until the player leaves the room.
  void startTaskClock();
  // Called when the player leaves the room: ends the sea and all skills.
  void UserLeavel(uint16_t chair);
  void Reset(uint16_t chair);

  // Pass a request to its handler; chair 0xFFFF is the player's own. In a boss or match room its own rules
  // (FishManageVariant) come first. The lobby's version returns false when no feature handles the id.
  void OnGameNetMessage(uint16_t id, const void* data, uint16_t size, uint16_t chair);
  bool OnLobbyNetMessage(uint16_t id, const void* data, uint16_t size, uint16_t chair);

  // An answer to a lobby request goes to the newest sink first, and no further than to one that keeps it
  // (CLobbyDataSink::hear).
  void addDateSink(CLobbyDataSink* sink) { lobbySinks_.push_back(sink); }
  void removeDateSink(CLobbyDataSink* sink) { std::erase(lobbySinks_, sink); }
  void answerLobby(uint16_t id, const void* record);

  // --- The sea ---

  void CreateFish(bool script, const std::vector<ScriptFrame>& frames,
                  const std::vector<FishInSwatch>& swatch, int skip) override;
  // Shows a special fish in the room, after it was put into the sea.
  void CreateFish(FishBase* fish, int skip);
  int AddNowTollGateFishMaxID();
  // The summed lives of the fish that a screen bomb kills, and of all fish of one type: what bombs pay.
  int GetAllFishScore() const;
  int GetSameBombScore(int type) const;
  // What catching a fish pays, as a multiple of the cannon; for a bomb or formation, that of all fish that
  // die together.
  int GetCatchValue(const FishBase& fish) const;
  static bool isRScore(int kind);
  // The screen bomb kills no fish that carry a prize, except bags. Bags, firecrackers, footballs and gifts
  // die without giving their prizes.
  static bool isSafeFromScreenBomb(int kind);
  using FishesManage::SendTollGateInfoToClient;
  virtual void SendTollGateInfoToClient(uint16_t);

  // --- Seats, cannons and shots (ServerSeats.cpp) ---

  // Seats the player and three simulated table-mates.
  void UserSitdown(uint16_t chair);
  // Draws a new simulated player for a seat; 0xFFFF = for all seats.
  void randUserInfo(uint16_t chair);
  uint16_t GetInitCannon(int64_t score) const;
  void OnChangeCannon(uint16_t chair, uint16_t cannon);
  // A simulated player has bought gold.
  void tableMatePaid(uint16_t chair, const PaySuccessInfo& paid);
  // Gives the player a smaller cannon when his gold doesn't pay for a few hundred shots of the present one.
  void lowerCannonToGold();
  // Null when that shot is already on its way.
  Shot* AddShot(uint16_t chair, uint16_t shotId, uint16_t cannon, uint8_t doubled);
  Shot* GetShotInfo(uint16_t chair, uint16_t shotId) const;
  // One shot, or all of that chair.
  void RemoveShot(uint16_t chair, uint16_t shotId, bool all);

  // --- Catches (ServerCatches.cpp) ---

  // Decides which of the fish are caught, pays for them, and tells the room. `count` fish share the odds.
  virtual void CallBackJudgeFishInNetFromClient(uint16_t chair, int shotId,
                                                const std::vector<FishBase*>& fish, uint16_t cannon,
                                                bool doubled, uint16_t count);
  void DeadScore(uint16_t chair, int64_t score);
  // The living fish of a list of ids; those that have gone are left out.
  std::vector<FishBase*> findFish(const std::vector<FishId>& ids) const;
  // How a simulated seat's luck drifts now: -1, 0 or 1.
  int drift(uint16_t chair) const { return drift_[chair]; }
  // The hand that the card fish carries.
  const std::array<uint8_t, 5>& cardHand() const { return hand_; }
  // How many of 10,000 draws would have won the last catch roll; for tools and tests.
  int lastChance() const { return lastChance_; }
  void setLastChance(int chance) { lastChance_ = chance; }

  // --- Skills (ServerSkills.cpp) ---

  void SendSkillTimeup(SkillKind kind);

  // --- The player's score (ServerScore.cpp) ---

  // The score can go below 0: check that the player can pay before you charge him.
  void UpdateServerScore(int64_t score, bool notify, int64_t experience = 0, int64_t pearls = 0,
                         uint16_t cannon = 0);
  std::string GetSignStr() const;
  void Sign();
  bool CheckSign() const;
  virtual int WriteScore(int write);
  void SendChangeScore(uint16_t chair);
  void addScore(uint16_t chair, int64_t delta);
  int64_t getRealScore() const;
  UserScoreStatus* getMeScore() const;
  int64_t getRealExpression() const;
  int64_t getRealPearl() const;
  uint16_t getRealCannon() const;
  UserScoreStatus* getOtherUserScore(uint16_t chair) const;
  // The player's own or a table-mate's; null for a seat that doesn't exist.
  UserScoreStatus* scoreOf(uint16_t chair) const;
  void LoadLocalData();
  int GetVip() const;
  int GetLevel() const;

  // --- Nothing in the game calls these (server/unused/SpareServer.cpp) ---

  // Orders for lists of fish: the cheapest first, and the dearest first.
  static bool sortFishByFishValueBigger(const FishBase* a, const FishBase* b);
  static bool sortFishByFishValueSmaller(const FishBase* a, const FishBase* b);
  // Ends the freeze, and tells the room.
  void SendFixScreenTimeup();
  uint16_t getRealLockCannon() const { return kMaxFreeCannon; }

 private:
  // Some stand for several timers, one for each chair or kind of skill.
  enum Timer : int {
    kDrift = 4,            // + chair
    kSkillEnd = 13,        // + the number of the skill
    kDoubleShotEnd = 100,  // + chair
    kTaskClock = 600,
    kMinute = 10000,
  };

  static constexpr int endOf(SkillKind skill) { return kSkillEnd + static_cast<int>(skill); }

  FishesManageServer();
  ~FishesManageServer() override;

  void registerRequests();
  void payCardHand(const CardHandResult& result, uint16_t chair);
  void startDrift(int chair);

  void OnGameMsgShotReq(const ShotRecord& request);
  bool mayShootOther(uint16_t chair, uint16_t cannon) const;
  bool mayShootOwn();
  void loadNewSkill();
  void fireNewSkill(const NewSkillRecord& shot);
  void countOwnShot(uint16_t cannon);
  void ShotScore(uint16_t chair, uint16_t cannon);
  // Changes the player's gold, and counts it in the room's statistics.
  void moveOwnGold(int64_t gold, int64_t experience);
  void OnGameMsgChangeCannon(const CannonChange& change, const Request& request);
  void OnUnLockCannon(const UnlockRecord& request);
  void OnFreeUnLockCannon(const uint16_t& cannon);
  void OnPlayerExit(const uint16_t& chair);
  void sendSeat(uint16_t chair, const UserScoreStatus& status, uint16_t cannon);

  void OnGameMsgImpact(const ImpactRecord& record, const Request& request);
  void OnGameMsgSkillImpact(const SkillImpactRecord& record, const Request& request);
  void OnGameMsgSubmarineImpact(const SubmarineRecord& record, const Request& request);

  void OnSkill(const SkillRequest& request);
  void freezeSea(int ms);

  uint8_t mode_ = 255;
  uint16_t minCannon_ = 0;
  bool scriptMode_ = false;                           // the stage shows a line-up; no task fish come
  std::array<bool, std::size(kAllSkills)> skills_{};  // whether each one is running
  bool newSkillLoaded_ = false;                       // in this room
  bool fixScreen_ = false;                            // the sea stands still
  std::array<int, kSeats> drift_{};
  std::array<uint8_t, 5> hand_{};
  int lastChance_ = 0;
  std::unique_ptr<FishContral> ledger_;
  Pool<Shot> shots_;
  std::vector<CLobbyDataSink*> lobbySinks_;  // the newest last
};

}  // namespace FishSpace

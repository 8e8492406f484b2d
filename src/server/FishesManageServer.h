#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "server/FishesManage.h"
#include "server/GameMessages.h"

class LobbyDataSink;
struct UserScoreStatus;

namespace FishSpace {

// A random number from a to b, both included; b when b isn't above a.
int RandInt(int a, int b);

// The game server, inside the game: it keeps the sea of the present room, charges shots, decides what is
// caught, moves the player's score, and answers the screens as a server far away would. Rooms talk to it with
// game messages, all other screens and helpers with lobby messages.
class FishesManageServer : public FishesManage {
 public:
  static constexpr uint16_t kMaxFreeCannon = 10000;  // what lies above has to be unlocked

  // With false it only answers whether there is a server.
  static FishesManageServer* share(bool create);
  static void purge();
  static FishesManageServer* m_pFishManage;
  static bool m_bIsStart;

  FishesManageServer();
  ~FishesManageServer() override;

  // Makes it ready for the next room.
  virtual void loadCfg();
  // 0 in a room, 1 in the lobby, 3 on the logo screen.
  void setMode(uint8_t mode) { mode_ = mode; }
  uint8_t getMode() const { return mode_; }
  // Empties the sea and, with `start`, begins the stage; a swatch or line-up of 0 is drawn.
  virtual void ShowStartNextTollGateID(int stage, int swatch, int lineup, int first, int, bool start);
  void UserSitdown(uint16_t chair);
  void UserLeavel(uint16_t chair);
  void Reset(uint16_t chair);

  using FishesManage::Update;
  virtual void Update(int steps);
  void OnTimerEvent(int id, int param) override;

  // Requests. A room's goes to the boss or match variant first; true when somebody knew the id.
  bool OnGameNetMessage(uint16_t id, const void* data, uint16_t size, uint16_t chair);
  bool OnLobbyNetMessage(uint16_t id, const void* data, uint16_t size, uint16_t chair);

  // Lobby answers go to the newest sink first and end with the one that has handled them.
  void addDateSink(LobbyDataSink* sink);
  void removeDateSink(LobbyDataSink* sink);
  void sendLobbyData(uint16_t id, const void* data, uint16_t size);
  void sendLobbyData(uint16_t id) { sendLobbyData(id, nullptr, 0); }

  // The sea.
  void CreateFish(bool script, const std::vector<ScriptFrame>& frames,
                  const std::vector<FishInSwatch>& swatch, int skip) override;
  // Shows a task fish that has been placed.
  void CreateFish(FishBase* fish, int skip);
  int AddNowTollGateFishMaxID();
  int64_t GetAllFishScore() const;
  int64_t GetSameBombScore(int type) const;
  static bool isRScore(int kind) { return kind >= 18 && kind <= 23; }
  using FishesManage::SendTollGateInfoToClient;
  virtual void SendTollGateInfoToClient(uint16_t);

  // Seats, shots and cannons.
  void randUserInfo(uint16_t chair);
  uint16_t GetInitCannon(int64_t score) const;
  uint16_t minCannon() const { return minCannon_; }
  void OnChangeCannon(uint16_t chair, uint16_t cannon);

  // The player's score. Gold may be taken below 0: who takes a price looks first.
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
  uint16_t getRealLockCannon() const { return kMaxFreeCannon; }
  UserScoreStatus* getOtherUserScore(uint16_t chair) const;
  void LoadLocalData();
  int GetVip() const;
  int GetLevel() const;

 private:
  uint8_t mode_ = 255;
  uint16_t minCannon_ = 0;
};

}  // namespace FishSpace

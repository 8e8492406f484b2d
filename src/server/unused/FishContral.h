#pragma once

#include <array>
#include <cstdint>
#include <string>

struct BigFishConfig;
struct HouseConfig;
struct SystemConfig;
class ServerConfig;

// Nothing in the game depends on this: luck follows the payout control (FishControlHelper). The server only
// keeps what earlier games have saved of it. It is the house's ledger: four pools, and how much big fish may
// still pay today.
//
// Pools and accumulators are thousandths of gold.
class FishContral {
 public:
  struct Accumulate {
    std::array<int64_t, 4> accounts{};  // for big fish, hit chest, number of shots, flop chest
    int64_t play = 0;
    int64_t win = 0;
  };

  struct UserFishStatus {
    int64_t lastStep = 0;
    int64_t nextStep = 0;
    int64_t openStep = 0;
    int64_t scope = 0;  // what big fish may pay today
    int64_t sent = 0;   // what they have paid
    int64_t dayTime = 0;
    int64_t dayLimit = 0;
  };

  enum class emAcc : uint8_t { add, subtract, check, clear };

  FishContral() = default;

  void init(ServerConfig* config);
  void LoadAccumulate();
  void WriteAccumulate();
  // Draws how much big fish may pay today. False when that was done already.
  bool CheckAndChangeDayLimit();

  void shotScore(uint16_t cannon);
  void addHouse(uint16_t cannon);
  void addHouse(float amount, uint8_t pool);
  bool checkHouse(int amount, uint8_t pool) const;
  void subHouse(int amount, uint8_t pool);
  void taskFinish(int amount, uint8_t pool);
  void doubleFishDead(int amount);
  // The pool that a kind of shot feeds, 255 = none.
  static uint8_t GetHouse(uint8_t kind);
  HouseConfig* GetHouse() { return house_; }

  void addAcc(float amount, uint8_t number);
  void subAcc(int amount, uint8_t number);
  bool checkAcc(int amount, uint8_t number) const;
  void clearAcc(uint8_t number);
  int64_t getAcc(uint8_t number) const;
  bool operateAcc(float amount, uint8_t number, emAcc mode);
  static bool operateAcc2(float amount, int64_t& account, emAcc mode);
  int64_t getHitChestAcc() const { return getAcc(1); }
  int64_t getFlopChestAcc() const { return getAcc(3); }
  void clearHitChestAcc() { clearAcc(1); }
  void clearFlopChestAcc() { clearAcc(3); }
  int64_t getPearlMulity() const;

  float GetPumpP(uint8_t room) const;
  float GetLastP(uint16_t multiple, uint16_t cannon, bool flag, uint8_t room) const;
  float GetPearlPump(uint16_t amount) const;
  bool checkBigFishOpen(int64_t value) const;
  void changeUserStep();
  int randStep() const;

  void AddPlay(int amount) { accumulate_.play += amount; }
  void AddWin(int amount) { accumulate_.win += amount; }
  void AddBigFishSend(int amount) { status_.sent += amount; }
  void AddDayLimit(int64_t amount) { status_.scope = status_.dayLimit + amount; }
  void keyOpen(bool open) { keyOpen_ = open; }

  SystemConfig& GetSysCfg() const;
  BigFishConfig& getBigFishCfg() const;
  Accumulate& GetAccumulate() { return accumulate_; }
  UserFishStatus& GetUserStatus() { return status_; }

  // The stored forms, numbers with bars between them: all 17, or only the three steps of the status.
  static std::string AccumulateToChar(const Accumulate& accumulate, const UserFishStatus& status,
                                      const HouseConfig& house);
  static bool CharToAccumulate(Accumulate& accumulate, UserFishStatus& status, HouseConfig& house,
                               const std::string& text);
  static std::string StepToChar(const UserFishStatus& status);
  static bool CharToStep(UserFishStatus& status, const std::string& text);

 private:
  ServerConfig* config_ = nullptr;
  HouseConfig* house_ = nullptr;  // owned by the configuration
  Accumulate accumulate_;
  UserFishStatus status_;
  bool keyOpen_ = false;
};

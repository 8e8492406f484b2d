#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "core/saved/SavedFiles.h"
#include "core/saved/StateFile.h"
#include "engine/base/Object.h"

class ServerConfig;

// Decides how lucky the player is. His catch rate rises when his gold has fallen to the next point of a list,
// and goes back to normal once he has won enough. The points are drawn anew each day and after each purchase;
// whoever grows far too rich too fast gets a list of his own for a while.
class FishControlHelper : public engine::Object {
 public:
  struct ControlPoint {
    bool bOpen = false;
    int64_t iOpenScore = 0;   // the help begins when the gold has fallen to this
    int64_t iCloseScore = 0;  // and ends when it has risen to this; equal to iOpenScore: no help at all
  };

  // One section of "FishControl.ini": how a class of players is treated. Rates are per cent.
  struct ControlBlock {
    int32_t SysRate = 0;         // what the house keeps
    int32_t Count = 0;           // how many points are drawn
    int32_t AddControlRate = 0;  // the help while a point is open
    int32_t SubControlRate = 0;  // how much worse the odds are until the next point
    int32_t OpenMinGold = 0;
    int32_t OpenMaxGold = 0;
    int32_t CloseMinGold = 0;
    int32_t CloseMaxGold = 0;
    int32_t PayGive = 0;
    int32_t OneGiveRate = 0;
    int32_t OpenMinRate = 0;
    int32_t OpenMaxRate = 0;
  };

  static FishControlHelper* share();

  // Once a day, when the network time is known, the points are drawn anew.
  void init(ServerConfig*);

  // What a catch's odds are multiplied by. A call may use up a point, so make only one for each roll.
  float getRate(int64_t score);
  void payFinish(int money, int64_t score);
  void checkAccident(int64_t score);
  void updateControl();

  const ControlBlock& getControlConfig() const;
  bool isPayUser() const;
  // Whether the player has a new skill that he hasn't fired yet.
  bool getIsNewSkill() const { return m_bIsNewSkill; }
  void setIsNewSkill(bool isNew);

  void load();
  void save();

  static inline FishControlHelper* g_pFishControlHelper = nullptr;

 private:
  FishControlHelper();
  void openPoint();
  void dropPoint();
  void drawPoints(const ControlBlock& block);
  void spread(int64_t gold, int64_t score, const ControlBlock& block);
  void loadConfig();
  Json::Value state() const;

  bool m_bIsNewSkill = false;
  std::vector<ControlPoint> points_;
  int64_t m_iMoney = 0;
  int64_t m_iNowGold = 0;
  int64_t m_iNextGold = 0;
  std::string m_strDay;
  std::array<ControlBlock, 9> blocks_;  // by player class
  int32_t StopControl = 0;
  ControlBlock accident_;
  bool m_bAccident = false;
  int32_t AccidentScore = 0;
  int64_t m_iAccidentScoreDynamic = 0;
  int32_t NormalRate = 0;
  std::string m_strAccidentDay;
  StateFile file_{saved::kLuck, [this] { return state(); }};
};

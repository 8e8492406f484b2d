#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "core/Notice.h"
#include "core/saved/StateFile.h"
#include "rewards/exchange/ExchangePrizeInfo.h"

namespace FishSpace {
class FishBase;
}

namespace notice {
inline Notice<> onChangeRCount;      // the player has more points, or fewer
inline Notice<> UpdateRoomNameInfo;  // the task to fire bullets has gone on
inline Notice<> RTaskFinish;         // a part of it is done
inline Notice<> FirstGetRB;          // the first fish with points was caught, and the task begins
}  // namespace notice

// One exchange that was made.
struct ExchangeRecord {
  std::string strTime;  // 2026-03-02
  int32_t iType = 0;    // the prize
  std::string strNum;   // the order's number
  int32_t iState = 0;   // 1 = completed
  std::string strTel;
  int32_t ExchangeType = 0;
};

// The points that special fish pay, and what they are exchanged for. The first such fish also begins a task:
// to fire bullets, ten times over, for more points.
class ExchangeHelper {
 public:
  static ExchangeHelper* share();
  static void registerRequests();

  // Fish that carry gems pay points.
  void fishCaught(const FishSpace::FishBase& fish);
  int getRScore() const { return m_iRScore; }
  // Refused, with an alarm, when the points aren't those that were signed.
  void addRScore(int n);
  void subRScore(int n);
  // How easily a fish that pays n points is caught, 0 to 1: less and less the more the player has gathered.
  float getRate(int n) const;
  // Money that the player has paid makes it easier.
  int getPayMoney() const { return m_iPayMoney; }
  void addPayMoney(int n);

  // The task to fire bullets.
  void shotFired();
  bool getIsOpenTask() const { return bIsOpenTask; }
  void addBullet(int n);
  void getTaskInfo(int& fired, int& needed, int& prize) const;
  int getDoneTaskPrizeCount() const;

  static const ExchangePrizeInfo& getExchangePrize(int id);
  // Whether the points are enough.
  bool checkExchange(int id) const { return m_iRScore >= getExchangePrize(id).iCost; }
  // Takes the points and notes the exchange; the game server gives the prize for it.
  bool exchangeScore(int id);
  const std::vector<ExchangeRecord>& records() const { return records_; }

 private:
  ExchangeHelper();
  void load();
  Json::Value state() const;
  bool CheckSign_RScore() const { return szSign_Rscore == GetSignStr_Rscore(); }
  std::string GetSignStr_Rscore() const;
  // False, and nothing changed, when the signature is broken.
  bool changeRScore(int score);

  int32_t m_iRScore = 0;
  int32_t m_iPayMoney = 0;
  bool m_bFirstGetRB = true;   // no such fish was caught yet
  bool m_bIsFirstInit = true;  // the money that is kept doesn't count yet
  std::string szSign_Rscore;
  std::vector<ExchangeRecord> records_;
  int32_t iTaskID = 0;
  int32_t iBulletCount = 0;  // for the present part of the task
  bool bIsOpenTask = false;
  StateFile file_;
  StateFile taskFile_;
};

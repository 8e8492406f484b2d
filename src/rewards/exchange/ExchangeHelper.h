#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "core/Notice.h"
#include "core/saved/StateFile.h"
#include "net/web/WebclientCallback.h"
#include "rewards/exchange/ExchangePrizeInfo.h"

namespace FishSpace {
class FishBase;
}

namespace notice {
inline Notice<> onChangeRCount;      // the player has more points, or fewer
inline Notice<> UpdateRoomNameInfo;  // there is progress in the task to fire bullets
inline Notice<> RTaskFinish;         // a part of the task to fire bullets is done
inline Notice<> FirstGetRB;          // the first fish with points was caught, and the task begins
// An event's prize of that type was ordered, and can't be taken again in the event.
inline Notice<int> ShowPrizeInfo;
inline Notice<> ExchangeSuccess;   // the order service has confirmed an order
inline Notice<int> ExchangeError;  // an order wasn't confirmed; the number of the text that says so
}  // namespace notice

// One exchange that was made.
struct ExchangeRecord {
  enum State : int32_t { kConfirmed = 0, kCompleted = 1, kPending = 2 };

  std::string strTime;  // 2026-3-2
  int32_t iType = 0;    // the prize
  std::string strNum;   // the order's number
  int32_t iState = 0;
  std::string strTel;  // the player's phone number, for an order
  int32_t ExchangeType = 0;
};

// The points that special fish pay, and what they are exchanged for. The first such fish also begins a task
// in ten parts: to fire bullets for more points.
//
// Physical prizes are ordered with a phone number. There is no order service yet: requests to it are made but
// not sent, and the orders stay pending.
class ExchangeHelper : public WebclientCallback {
 public:
  static ExchangeHelper* share();
  static void registerFeature();

  // Fish that carry gems pay points.
  void fishCaught(const FishSpace::FishBase& fish);
  int getRScore() const { return m_iRScore; }
  // If somebody has tampered with the points, so that their signature doesn't match, this only raises an
  // alarm.
  void addRScore(int n);
  // The luck, 0 to 1, with which the player catches a fish that pays n points. It shrinks as he gathers
  // points.
  float getRate(int n) const;
  // The money that the player has paid, which raises getRate().
  int getPayMoney() const { return m_iPayMoney; }
  void addPayMoney(int n);
  void subPayMoney(int n);

  // The task to fire bullets.
  void shotFired();
  bool getIsOpenTask() const { return bIsOpenTask; }
  void setIsOpenTask(bool open);
  // Whether the player has yet to catch his first fish with points, which begins the task.
  bool CheckFirstGet() const { return m_bFirstGetRB; }
  void SetFirstGet(bool first);
  void addBullet(int n);
  void getTaskInfo(int& fired, int& needed, int& prize) const;
  int getDoneTaskPrizeCount() const;

  static const ExchangePrizeInfo& getExchangePrize(int id);
  // Whether the player has enough points for a prize.
  bool checkExchange(int id) const { return m_iRScore >= getExchangePrize(id).iCost; }
  // Takes the points and notes the exchange; the game server gives the prize for it.
  bool exchangeScore(int id);
  const std::vector<ExchangeRecord>& records() const { return records_; }

  // What the next orders are for: the day's rank, the week's, or an event.
  enum ExchangeType : int32_t { kDayRank = 1, kWeekRank = 2, kEvent = 3 };
  void SetExchangeType(int type) { m_iExchangeType = type; }
  // Orders a prize. False when there is none of that type.
  bool exchange(int type, const std::string& tel);
  // Whether there is an order that isn't confirmed yet.
  bool isNoSend() const;
  // Drops the oldest order that isn't confirmed.
  void cancelOrder();
  ExchangeRecord* getRecordByOrderID(const std::string& order);
  void CallBackAsyncHttpRes(const std::string& data, const std::string& url, int requestId,
                            int code) override;

  // --- Nothing in the game calls these ---

  void subRScore(int n);
  void SetRScore(int score) { changeRScore(score); }
  int GetExchangeType() const { return m_iExchangeType; }
  // The first makes the request for the oldest unconfirmed order again, and returns false when the player
  // can't pay for the prize any more. The second asks what has become of the oldest confirmed order.
  bool sendExchange();
  void checkRecord();
  // For tests: adds n points, and n to the money that the player has paid.
  void addRScoreTest(int n);

 private:
  ExchangeHelper();
  void load();
  Json::Value state() const;
  bool CheckSign_RScore() const { return szSign_Rscore == GetSignStr_Rscore(); }
  std::string GetSignStr_Rscore() const;
  // False, and nothing changed, when the signature doesn't match.
  bool changeRScore(int score);
  ExchangeRecord* firstIn(ExchangeRecord::State state);
  void orderAnswered(const Json::Value& answer);

  int32_t m_iRScore = 0;
  int32_t m_iPayMoney = 0;
  bool m_bFirstGetRB = true;  // no fish with points was caught yet
  std::string szSign_Rscore;
  std::vector<ExchangeRecord> records_;
  int32_t m_iExchangeType = 0;
  std::string request_;  // to the order service
  int32_t iTaskID = 0;
  int32_t iBulletCount = 0;  // for the present part of the task
  bool bIsOpenTask = false;
  StateFile file_;
  StateFile taskFile_;
};

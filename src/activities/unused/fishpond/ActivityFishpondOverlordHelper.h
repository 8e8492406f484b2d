#pragma once

#include <string>

#include "activities/calendar/DatedEvent.h"
#include "net/web/WebclientCallback.h"

// Nothing in the game calls this. It is for an event of eight fish ponds: for two days the player may stake
// tickets of the sea lottery on one of them, on the third a web service draws the pond that wins. Then it
// begins again. To open the event, call registerFeature() in AllEvents.cpp. There is no web service yet:
// requests to it are prepared, but not sent.
class ActivityFishpondOverlordHelper : public DatedEvent, public WebclientCallback {
 public:
  static constexpr int kPonds = 8;
  // What can be staked, by choice from 1 to 3, and what it wins.
  struct Stake {
    int tickets;
    int gold;
  };
  static constexpr int kChoices = 3;
  static const Stake& stakeOf(int choice);
  enum Result : int32_t { kNotDrawn = 0, kLost = 1, kWon = 2, kTaken = 3 };

  static ActivityFishpondOverlordHelper* share();
  static void registerFeature();

  // The pond that the player has staked on, and his choice of stake; 0 = none.
  int GetInvestFishpondID() const { return m_iFishpondID; }
  int GetInvestTicketCount() const { return m_iTicketCount; }
  // Whether the service has confirmed the stake, and the tickets are paid.
  bool GetIsSendFinish() const { return m_bSendFinish; }
  Result GetPrizeInfo() const { return static_cast<Result>(m_iGetPrize); }
  // The pond that has won; 0 = not drawn yet.
  int GetPrizeFishpondID() const { return m_iPrizeID; }
  static int GetFishTicketCount();
  // The number of the present round of three days, from 1; 0 while the event is closed.
  int GetActiveID() const { return isOpen() ? m_ActiveID : 0; }
  // Whether it is the third day.
  bool GetIsGetPrizeTime() const;
  // Seconds until nothing can be staked any more; on the third day, until the next round begins.
  int64_t GetCountDown() const;

  bool IsGetActiveTaskPrize() override { return m_iGetPrize == kWon; }
  void CallBackAsyncHttpRes(const std::string& data, const std::string& url, int requestId,
                            int code) override;

  // The request to the service. `type` is "insertData", "lastLog" or "rank".
  static std::string query(const std::string& type, int pond, int choice);

 private:
  ActivityFishpondOverlordHelper();
  void begin() override;
  SeaPrizes takeRest() override;
  void turnCycle();
  void SetInvestInfo(int pond, int choice);
  void stakeAnswered(const std::string& answer);
  void dropStake();
  void drawn(const std::string& answer);
  void GetPrzieFinish();

  int32_t m_ActiveID = 0;  // the number of the present round of three days
  int32_t m_iFishpondID = 0;
  int32_t m_iTicketCount = 0;
  int32_t m_iGetPrize = kNotDrawn;
  int32_t m_iPrizeID = 0;
  bool m_bSendFinish = false;
  bool m_bIsGetPrizeFishpondID = false;  // the draw is known
  std::string request_;
};

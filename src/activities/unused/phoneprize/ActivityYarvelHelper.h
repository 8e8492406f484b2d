#pragma once

#include <array>
#include <cstdint>
#include <string>

#include "activities/calendar/DatedEvent.h"
#include "core/Notice.h"
#include "net/web/WebclientCallback.h"

struct Purchase;

// Nothing in the game calls this. It is for an event with phones as prizes, for the players of one store:
// they buy shells, open them for prizes, and are ranked by them, each day and over the whole event. To open
// the event, call registerFeature() in AllEvents.cpp. There is no web service for the ranks yet: requests to
// it are prepared, but not sent.
class ActivityYarvelHelper : public DatedEvent, public WebclientCallback {
 public:
  enum Board : int32_t { kDay = 0, kYear = 1 };
  static constexpr int kMostFound = 180;  // shells a day

  static ActivityYarvelHelper* share();
  static void registerFeature();

  // Today's shells, by which the players are ranked each day; and those that are still to be opened.
  int GetYarvelCount() const { return m_iYarvelCount_0 + m_iYarvelCount_1; }
  int GetHaveYarvelCount() const { return m_iHaveYarvelCount; }
  // Kind 0 was found in the sea, kind 1 bought. What is found beyond the day's most counts for nothing.
  void AddYarvelCount(int kind, int n);
  bool GetIsAriseFish() const { return m_iYarvelCount_0 < kMostFound; }

  // How many of a kind of prize the event has brought, and how much gold.
  int GetHavePropCount(int type) const;
  int64_t GetHaveScore() const;

  // Whether the prize for a place on that board is still to be taken.
  bool GetYarvelPrize(int board) const { return board == kYear ? m_bGetYarvelPrize_1 : m_bGetYarvelPrize; }

  // The days of the event that are over, and their dates: "2026-05-01".
  int GetPastRankCount() const;
  std::string GetDateByDex(int day) const;
  // The service's answer for one of them; null when it hasn't come yet.
  Json::Value pastRank(int day) const;
  void AsyncGetPastRank(int day);

  // Players can sign up before the event. Nobody counts them: the number is made up, and grows each day.
  bool IsSign() const { return m_bIsSign; }
  void Sign();
  int GetSignCount() const;
  // Whether the lobby may tell the player of the event now.
  bool IsShowPopDialog() const;

  bool IsGetActiveTaskPrize() override { return false; }
  void CallBackAsyncHttpRes(const std::string& data, const std::string& url, int requestId,
                            int code) override;

 private:
  static constexpr int kKinds = 8;  // of prizes

  ActivityYarvelHelper();
  void begin() override;
  void turnDay();
  SeaPrizes open(int count);
  void note(const SeaPrizeInfo& prize);
  void onPurchased(const Purchase& purchase);
  void AsyncPostAddYarvelCount(int n);
  void postCount();
  void ordered(int type);
  void payPlace(int board, int place);
  void SetGetYarvelPrize(int board, bool waits);
  void keepPastRank(const Json::Value& answer);

  int32_t m_iYarvelCount_0 = 0;
  int32_t m_iYarvelCount_1 = 0;
  int32_t m_iRankPrizeTime = 0;  // the day that these counts belong to
  bool m_bSendFinish = true;     // the service knows these counts
  bool m_bGetYarvelPrize = true;
  bool m_bGetYarvelPrize_1 = true;
  std::array<int32_t, kKinds> m_HavePropInfo{};
  std::string m_lHaveScore;  // the gold won, as text

  // Kept apart from the event's periods: bought shells outlive them, and players sign up before.
  int32_t m_iHaveYarvelCount = 0;
  bool m_bIsSign = false;
  StateFile stock_;
  std::string request_;
  std::string purchaseRequest_;
};

namespace notice {
inline Notice<int> AddYarvel;          // that many shells were bought
inline Notice<> UpdateYarvelPastRank;  // a past day's places have come
}  // namespace notice

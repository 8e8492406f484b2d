#pragma once

#include <cstdint>
#include <string>

#include "activities/ballmatch/BallMatches.h"
#include "activities/calendar/DatedEvent.h"
#include "core/Notice.h"
#include "net/web/WebclientCallback.h"

namespace FishSpace {
class FishBase;
}

namespace notice {
inline Notice<> UpdateWorldCupUI;    // footballs, golden balls, matches or ranks have changed
inline Notice<> OnResetWorldCupPOP;  // the service has answered a bet
}  // namespace notice

// The player kicks a football.
struct FootballRequest {
  static constexpr uint16_t kRequest = 440;
};
struct FootballAnswer {
  static constexpr uint16_t kAnswer = 440;
  SeaPrizeInfo prize;
};
// The player takes the prize for his place of the day before.
struct BallRankRequest {
  static constexpr uint16_t kRequest = 441;
  int32_t place = 0;
};
struct BallRankAnswer {
  static constexpr uint16_t kAnswer = 441;
  SeaPrizeInfo prize;
};

// The ball match: fish with a ball bring footballs, each kick brings a prize, and golden balls are bet on
// matches. The calendar has no days for it so far.
//
// Golden balls, matches and ranks are kept by a web service. Only the list of matches is asked for, once the
// service has given the player a token; all other requests are prepared but not sent.
class ActivityWorldCupHelper : public DatedEvent, public WebclientCallback {
 public:
  static constexpr int kAllMatches = 99;
  enum Rank { kDayRank = 0, kTotalRank = 1 };

  static ActivityWorldCupHelper* share();
  static void registerFeature();

  void fishCaught(const FishSpace::FishBase& fish);
  // `kind` is always 0, caught. Only a limited number count each day.
  void AddFootBallCount(int kind, int n);
  int GetFootBallCount() const { return m_iHaveFootBallCount; }
  int GetGoldBallCount() const { return goldBalls_; }
  // The player's score at the service.
  int64_t HasGetGoldBallCount() const { return score_; }
  bool IsGetActiveTaskPrize() override { return m_iHaveFootBallCount > 0; }

  const BallMatches& matches() const { return matches_; }
  bool hasMatches() const { return hasMatches_; }

  // Whether the prize for a rank is still to be taken.
  bool GetWorldCupPrize(int rank) const {
    return rank == kTotalRank ? m_bGetBangerPrize_1 : m_bGetBangerPrize;
  }
  void SetGetWorldCupPrize(int rank, bool waits);
  // Whether the prizes for the total rank are given now: from 60 hours before the event's last day on.
  static bool IsGetPrizeDay();
  // Nothing in the game calls these two. The first returns true once after each noon, and resets the day's
  // counts. The second says whether a rank board is out of date, which only the day's can be.
  bool IsNewDay();
  bool IsFreshenBangerRank(int rank) const;
  // How long the prize for a rank can still be taken.
  int64_t secondsToClaim(int rank) const;

  // Requests to the service. They return false when nothing was sent: then no answer will come.
  bool AsyncGetToken();
  bool AsyncGetGameInfo(int match);
  bool AsyncGetRank(int rank, int page);
  bool AsyncGetGoldBall();
  bool AsyncPostGoldBallRequest();
  bool AsyncPostGuess(int match, int team, int balls);
  // Stops waiting for answers.
  void StopAllReq(float = 0);
  void CallBackAsyncHttpRes(const std::string& data, const std::string& url, int requestId,
                            int code) override;

 private:
  ActivityWorldCupHelper();
  void begin() override;
  SeaPrizes takeRest() override;
  // Each noon the day's counts and its rank prize begin anew.
  void UpdateWorldHelper();
  void kick();
  SeaPrizeInfo PlayFootball(bool withGoldenBalls) const;
  void give(const SeaPrizeInfo& prize);
  void takeDayPrize(int place);
  void ordered(int type);

  bool prepare(const std::string& path, const std::string& query = "", const Json::Value& body = {});
  std::string header(const std::string& path) const;
  void setToken(const std::string& token);
  void goldenBallsDrawn(const Json::Value& answer);
  void drawInstead();
  void betAnswered(const Json::Value& answer);

  int32_t m_iFootBallCount_0 = 0;    // caught today
  int32_t m_iGoldBallCount_0 = 0;    // nothing raises it
  int32_t m_iHaveFootBallCount = 0;  // still to be kicked
  int32_t m_iRankPrizeTime = 0;      // the noon with which the present day began
  std::string m_strDate;             // the same for IsNewDay(): "2018-1-1 12:0:0"
  bool m_bGetBangerPrize = false;    // the day's prize is still to be taken
  bool m_bGetBangerPrize_1 = true;   // the same for the whole event's prize

  // All this comes from the service anew in each run.
  BallMatches matches_;
  bool hasMatches_ = false;
  int32_t goldBalls_ = 0;
  int64_t score_ = 0;
  std::string token_;
  std::string request_;     // the last one that was prepared but not sent
  bool isDrawing_ = false;  // a kick waits for the service's golden balls
};

#pragma once

#include <string>
#include <vector>

#include "engine/ui/ScrollView.h"
#include "net/web/WebclientCallback.h"
#include "server/CLobbyDataSink.h"
#include "ui/Dialog.h"

struct BallRankAnswer;

// Nothing in the game calls this: the calendar never opens its event. It is for the ball match's two rank
// boards, the day's and that of the whole event: who has won the most golden balls, what the places bring,
// and the player's own prize. The service isn't asked for ranks yet, so the boards say that there are none.
class ActivityWorldCupRank : public Dialog, public CLobbyDataSink, public WebclientCallback {
 public:
  static ActivityWorldCupRank* create() { return engine::make<ActivityWorldCupRank>(); }
  ActivityWorldCupRank();

  // ActivityWorldCupHelper::kDayRank or kTotalRank.
  void SetShowDex(int rank) { rank_ = rank; }

  void enter() override;
  void CallBackAsyncHttpRes(const std::string& data, const std::string& url, int requestId,
                            int code) override;

 private:
  struct WorldCupInfo {
    int rank = 0;
    int avatar = 0;
    int goldBallCount = 0;
    std::string nickname;
  };
  struct Board;

  const Board& board() const;
  // The place that the prize is for: the day's prize goes by the day before.
  int prizePlace() const;
  bool mayClaim() const;

  void fill() override;
  void initRankDay(const std::string& answer);
  void ShowPrizeInfo();
  void fillPrize(engine::Widget* row, int number);
  void ShowRankSelfInfo();
  void createRank();
  void fillRank(engine::Widget* row, int number);
  void onScroll(engine::ScrollView* list, engine::ScrollEvent event);
  void onUpdateBangerRankTime(float = 0);

  void claim();
  void GetPrizeSuccess(const BallRankAnswer& answer);
  void exchangeSuccess();
  void exchangeError(int text);

  int rank_ = 0;
  std::vector<WorldCupInfo> entries_;
  int pages_ = 1;        // of the list, that are shown
  int position_ = 0;     // the player's own; 0 = none
  int dayPosition_ = 0;  // the same, of the day before
  int goldBalls_ = 0;
};

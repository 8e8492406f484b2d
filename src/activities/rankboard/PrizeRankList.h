#pragma once

#include <vector>

#include "activities/rankboard/RankList.h"
#include "rewards/prizes/SeaPrizeInfo.h"
#include "server/CLobbyDataSink.h"

// A rank board that pays its places: at the right what they bring, and the player's own prize. The day's are
// given at once. Those of a whole event are things that one orders with a phone number.
class PrizeRankList : public RankList, public CLobbyDataSink {
 protected:
  struct Board {
    int title;                   // a text
    std::vector<int> lastPlace;  // of each prize
    int firstOrder = 0;          // the number of the first thing that can be ordered; 0 = none
  };

  PrizeRankList(const RankKeys& keys, int request);

  void fill() override;
  // The service has ranked: the one that the prize is for; 0 = none.
  void setPlace(int place);
  void ShowPrizeInfo();
  void celebrate(const SeaPrizeInfo& prize);

 private:
  virtual const Board& board() const = 0;
  // What a place of the day brings.
  virtual SeaPrizeInfo prizeOf(int place) const = 0;
  // Prizes are given now, and the player hasn't had his.
  virtual bool isDue() const = 0;
  virtual int64_t secondsToClaim() const = 0;
  virtual void askForPrize(int place) = 0;

  bool mayClaim() const;
  void fillPrize(engine::Widget* row, int number);
  void onUpdateBangerRankTime(float = 0);
  void claim();
  void exchangeSuccess();
  void exchangeError(int text);

  int place_ = 0;
};

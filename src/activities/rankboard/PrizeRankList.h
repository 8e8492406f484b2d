#pragma once

#include "activities/rankboard/RankList.h"
#include "rewards/prizes/SeaPrizeInfo.h"
#include "server/CLobbyDataSink.h"

// A rank board that pays its places: at the right what they bring, and the player's own prize. Prizes of the
// day are given at once; those of a whole event are physical, and are ordered with a phone number.
class PrizeRankList : public RankList, public CLobbyDataSink {
 public:
  // 0 = the day's board, 1 = that of the whole event.
  void SetShowDex(int rank) { rank_ = rank; }

 protected:
  // `firstOrder` is the number of the first thing that can be ordered.
  PrizeRankList(const RankKeys& keys, int request, int firstOrder);

  int rank() const { return rank_; }
  bool isTotal() const { return rank_ == 1; }
  void fill() override;
  // Call this when the service has ranked the player. His prize is for `place`; 0 = none.
  void setPlace(int place);
  void ShowPrizeInfo();
  void celebrate(const SeaPrizeInfo& prize);

 private:
  // Whether prizes are given now, and the player hasn't had his.
  virtual bool isDue() const = 0;
  virtual int64_t secondsToClaim() const = 0;
  virtual void askForPrize(int place) = 0;

  void showPrizes(bool shown);  // and the player's own
  // How many prizes there are, and the last place that gets each.
  int prizes() const;
  int lastPlace(int prize) const;
  bool mayClaim() const;
  void fillPrize(engine::Widget* row, int number);
  void onUpdateBangerRankTime(float = 0);
  void claim();
  void exchangeSuccess();
  void exchangeError(int text);

  int firstOrder_;
  int rank_ = 0;
  int place_ = 0;
};

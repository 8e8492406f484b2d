#pragma once

namespace FishSpace {
class FishBase;
}

// The R-score, which special fish pay and which is exchanged for prizes.
//
// Not in the game yet: nothing of it is kept or given.
class ExchangeHelper {
 public:
  static ExchangeHelper* share();

  // Fish that carry gems pay R-score.
  void fishCaught(const FishSpace::FishBase& fish);
  void addRScore(int n);
  // How easily a fish that pays n R-score is caught, 0 to 1: less and less the more the player has gathered.
  float getRate(int n) const;

  // The task to fire a number of bullets, open only while the exchange invites to it.
  void shotFired();
  bool getIsOpenTask() const;
  // Of that task: bullets fired, bullets needed, and the R-score for it; and that of the last one.
  void getTaskInfo(int& fired, int& needed, int& prize) const;
  int getDoneTaskPrizeCount() const;
  int getRScore() const;
  // Whether one of the six prizes can be had.
  bool checkExchange(int prize) const;
  void addBullet(int n);
};

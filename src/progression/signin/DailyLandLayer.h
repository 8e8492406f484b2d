#pragma once

#include "rewards/prizes/SeaPrizeInfo.h"
#include "server/CLobbyDataSink.h"
#include "ui/StudioLayer.h"

struct LateSignInAnswer;
struct SignInAnswer;

// The sign-in page: a prize for each day of the month, and more for a player who comes day after day. A
// missed day can be signed late.
class DailyLandLayer : public Fruit::StudioLayer, public CLobbyDataSink {
 public:
  static DailyLandLayer* create() { return engine::make<DailyLandLayer>(); }
  DailyLandLayer();

 private:
  void fill() override;
  void UpdateDailyLand();
  void turnDay();
  void UpdateContinuSignPrize();
  void UpdateTotalSignPrize();
  void UpdateDate();
  void UpdateSignStatus();
  void fillDay(engine::Widget* item, int day);
  void UpdateBtn();
  void jumpToToday();

  void showPrizes(SeaPrizes prizes);
  void showLatePrizes() { showPrizes({}); }
  void signToday();
  void signLate();
  void claimRow(int step);
  void showMonthReward(int step);
  void signedIn(const SignInAnswer& answer);
  void signedLate(const LateSignInAnswer& answer);

  int day_ = 0;        // of the month, as the page shows it
  int firstCell_ = 0;  // the calendar's cell for the first of the month
};

#pragma once

#include "activities/ladder/LadderEvent.h"
#include "activities/list/EventPage.h"

// The page of a ladder: the first step at the bottom, the great prize at the top, scrolled to where the
// player stands. A page of this kind asks for the prize of a step, and celebrates it:
//
//   ActivityExpendBack() : LadderPage(ActivityExpendBackHelper::share(), kHowText) {
//     hear(&ActivityExpendBack::given);
//   }
//   void take(int step) override { ask(ExpendBackRequest{step}); }
//   void given(const ExpendBackAnswer& answer) { celebrateStep(answer.step); }
class LadderPage : public EventPage {
 public:
  // `how` is the text that says what counts.
  LadderPage(LadderEvent* ladder, int how);

  void update() override;

 protected:
  void celebrateStep(int step);

 private:
  virtual void take(int step) = 0;
  void fillRow(engine::Widget* row, int number);
  void tapped(int row) { take(stepOf(row)); }
  int stepOf(int row) const { return static_cast<int>(ladder_->steps().size()) - 1 - row; }

  LadderEvent* ladder_;
  int how_;
};

#pragma once

#include <vector>

#include "activities/calendar/HolidayActiveHelper.h"
#include "rewards/prizes/SeaPrizeInfo.h"
#include "ui/Dialog.h"

class EventPage;

// The list of events: at the left all that are open, with a red dot where a prize waits, at the right the
// page of one of them. Above it stand its name, the time left, and what the player owns.
class HolidayActiveLayer : public Dialog {
 public:
  static HolidayActiveLayer* create() { return engine::make<HolidayActiveLayer>(); }
  static HolidayActiveLayer* create(int activity);  // begins with that event
  HolidayActiveLayer();

  // The event to begin with; otherwise it is the first.
  void SetShowDex(int activity) { m_iShowDex = activity; }

  void leave() override;

 private:
  void fill() override;
  void initBtnInfo();
  void fillRow(engine::Widget* row, int number);
  void ClickBtnInfo(int activity);
  void UpdateHolidayActiveLayer();
  // Events begin and end, and days too, while the list is open.
  void UpdateActivityTime();
  void onUpdateHolidayHint();
  void showGems();
  void showLateGifts();

  std::vector<int> events_;  // the open events, row by row
  int m_iShowDex = HolidayActiveHelper::kNoEvent;
  int day_ = 0;  // the present day of the event whose page is open
  engine::Weak<EventPage> page_;
  bool opensNext_ = false;  // when it closes, the lobby shows its next pop-up
  SeaPrizes late_;          // prizes of events that are over, still to be shown
};

#pragma once

#include <cstdint>
#include <string>

#include "activities/list/EventPage.h"

struct NewPlayerPrizeAnswer;
enum class NewPlayerTask : uint8_t;

// The page of a new player's first week: four tasks a day, and a numbered ball for each that is done.
class ActivityNewPlay : public EventPage {
 public:
  static ActivityNewPlay* create() { return engine::make<ActivityNewPlay>(); }
  ActivityNewPlay();

  void update() override;

 private:
  void showTask(int task);
  void chooseDay(int day);
  void take(int task);
  void openStore(NewPlayerTask task);
  void taken(const NewPlayerPrizeAnswer& answer);
  void buyDay();
  void drawAnew();
  void showBalls();
  void showRules();
  void paySuccess(const std::string&) override { update(); }
};

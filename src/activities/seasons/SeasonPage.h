#pragma once

#include <string>

#include "activities/calendar/EventPage.h"

struct SeasonAnswer;

// The page of a seasonal event: one large scene that grows with each tool that is used in it. What a use
// brings flies to where it is counted, and the next one is ready half a second later.
class SeasonPage : public EventPage {
 public:
  explicit SeasonPage(int activity);

  void update() override;

 private:
  void showTools();
  void use();
  void buy(int tier);
  void openExchange();
  void played(const SeasonAnswer& answer);
  void grow();
  void ready();
  void fly(const std::string& picture, int64_t count, engine::Vec2 target, float aside);
  std::string resourcePicture() const;

  int activity_;
  bool isBusy_ = false;  // the tool still strikes
};

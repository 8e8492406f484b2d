#pragma once

#include <string>

#include "activities/list/EventPage.h"
#include "activities/seasons/SeasonScene.h"

struct SeasonAnswer;

// The page of a seasonal event: one large scene that grows with each tool that is used in it. The player taps
// the tool in front of the scene to use it; what that brings flies to where it is counted, and the next tool
// is ready half a second later.
class SeasonPage : public EventPage {
 public:
  explicit SeasonPage(int activity);

  void update() override;

 private:
  void fill() override;
  void showGrowth();
  void showTools();
  void showRecharge();
  void use();
  void buy(int tier);
  void openExchange();
  void openRecharge();
  void played(const SeasonAnswer& answer);
  void struck();
  void ready();
  void fly(const std::string& picture, int64_t count, engine::Vec2 target, float aside);
  std::string resourcePicture() const;

  int activity_;
  SeasonScene scene_;
  int level_ = 0;        // the level that the scene shows
  engine::Vec2 place_;   // where the tool lies
  bool isBusy_ = false;  // a tool is being used
};

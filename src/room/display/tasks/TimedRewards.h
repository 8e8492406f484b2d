#pragma once

#include "engine/scene/Menu.h"
#include "server/CLobbyDataSink.h"

class UIGameLayer;
struct MorrowPurseAnswer;
struct TimedBagAnswer;

namespace engine {
class Armature;
class DigitLabel;
class TextLabel;
}  // namespace engine

// Gold that comes with time: the bag that opens when its countdown ends, help for a player who has run out of
// gold, the purse that today's shots fill for tomorrow, and the advert fish's offer.
class TimedRewards : public engine::Object, public CLobbyDataSink {
 public:
  enum Tag { kBagTime = 306, kTakePurse = 13, kPursePanel = 14, kFree = 486, kAdvertFish = 516 };

  explicit TimedRewards(UIGameLayer* display);

  // Call it when the side buttons are there.
  void draw();
  bool press(int tag);

  // --- The timed bag ---
  void UpdateRewardBagTime();
  int GetRewardTime() const { return bagSeconds_; }

  // --- Help for a player who has run out of gold ---
  void startFreeTime(int seconds);
  int GetFreeTime() const { return freeSeconds_; }
  void GetFreeScoreOver();

  // --- The purse: 0 closed, 1 filling, 2 full ---
  void ShowMorrowPurseInfo(int state);
  bool isPurseOpen() const { return purseOpen_; }

  // --- The advert fish ---
  void onGetAdvertisingFish();
  void endAdvertisingFish();
  engine::Vec2 advertFishPlace() const;

 private:
  void watchBags(float = 0);
  void bagPaid(const TimedBagAnswer& paid);
  void FnishMorrowPursePrize(const MorrowPurseAnswer& paid);
  void RemainGetRewardTime(float);
  void UpdateRedBagAni(bool ready);
  void openBag();
  void showBagText(const std::string& text);
  void showBagClock();

  void UpdateFreeTime(float);
  void ShowFreeTimeInfo(bool ready);
  void takePurse();
  void togglePurse();
  void updateAdvertisingFishMenu(float);

  UIGameLayer* display_;
  engine::TextLabel* bagTime_ = nullptr;    // shows words while there is no countdown
  engine::DigitLabel* bagClock_ = nullptr;  // shows the countdown
  engine::Armature* redBag_ = nullptr;
  engine::Ref<engine::TextLabel> freeTime_;
  engine::Ref<engine::TextLabel> advertTime_;
  int bagSeconds_ = 0;
  std::pair<int, int> bags_{-1, 0};  // as they are shown: their state, and how many were taken
  int freeSeconds_ = 0;
  int advertSeconds_ = 0;
  bool purseOpen_ = false;
};

#pragma once

#include "engine/base/Object.h"
#include "server/CLobbyDataSink.h"

class UIGameLayer;
struct TimeTaskDone;
struct TimeTaskRecord;

namespace engine {
class Node;
class TextLabel;
}  // namespace engine

// Nothing in the game shows this: a task against the clock (TimeTaskHelper), in which a number of fish of one
// kind has to be caught within a few minutes. It comes down in the place of the room's name, which returns
// when the task is done or the time is over.
class TimeTaskPanel : public engine::Object, public CLobbyDataSink {
 public:
  explicit TimeTaskPanel(UIGameLayer* display);

 private:
  void UpdateTimeTaskInfo(const TimeTaskRecord& record);
  void FinishTimeTask(const TimeTaskDone& done);
  void UpdateTimeTaskTime(float);
  void leave();
  void moveTitle(float fromTop);

  UIGameLayer* display_;
  engine::TextLabel* time_ = nullptr;
  int seconds_ = 0;
};

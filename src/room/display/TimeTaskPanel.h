#pragma once

#include "engine/base/Object.h"
#include "progression/tasks/OneTaskInfo.h"

class UIGameLayer;

namespace engine {
class Node;
class TextLabel;
}  // namespace engine

// A task against the clock: so many fish of one kind within a few minutes. It comes down in the place of the
// room's name, which returns when the task is done or the time is over.
class TimeTaskPanel : public engine::Object {
 public:
  explicit TimeTaskPanel(UIGameLayer* display) : display_(display) {}

  void UpdateTimeTaskInfo(const OneTaskInfo& task);
  void FinishTimeTask(const OneTaskInfo& task);

 private:
  void UpdateTimeTaskTime(float);
  void leave();
  void moveTitle(float fromTop);

  UIGameLayer* display_;
  engine::TextLabel* time_ = nullptr;
  int seconds_ = 0;
};

#pragma once

// The daily catch tasks of the stages, with a box of gold for all three of a stage.
class EveryDayTaskHelper {
 public:
  static EveryDayTaskHelper* share();

  // Begins the day's tasks around a stage and tells the screens.
  void init(int stage);
};

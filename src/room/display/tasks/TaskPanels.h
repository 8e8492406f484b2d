#pragma once

#include <array>
#include <cstdint>

#include "engine/scene/Node.h"
#include "progression/tasks/OneTaskInfo.h"
#include "server/CLobbyDataSink.h"

class EventCard;
class NewPlayerPanel;
class TimeTaskPanel;
class UIGameLayer;
struct DailyTaskDoneRecord;
struct DailyTasksRecord;
struct StageTaskDone;
struct StageTaskRecord;

// The tasks that a room shows: that of the exchange, in the place of the room's name; that of a stage; and
// the box for all tasks of the day.
class TaskPanels : public engine::Object, public CLobbyDataSink {
 public:
  enum Tag { kTitle = 7, kStageTask = 319, kDailyBox = 400, kDailyFlash = 402, kExchangeTask = 518 };

  explicit TaskPanels(UIGameLayer* display);

  void draw();
  bool press(int tag);
  // Shows the room's name or, while there is one, the exchange's task in its place.
  void onUpdateRoomNameInfo();

 private:
  void UpdateTollTask(const StageTaskRecord& task);
  void FinishTollTask(const StageTaskDone&);
  void UpdateEveryDayTask(const DailyTasksRecord& tasks);
  void FinishEveryDayTask(const DailyTaskDoneRecord& done);
  void showStageTask();
  void openDailyBox();

  UIGameLayer* display_;
  engine::Ref<TimeTaskPanel> timeTask_;
  engine::Ref<NewPlayerPanel> newPlayer_;
  engine::Ref<EventCard> event_;
  int target_ = 0;  // fish to catch for the stage's task
  int progress_ = 0;
  std::array<OneTaskInfo, 3> daily_;
  int boxGold_ = 0;
  int boxGems_ = 0;
};

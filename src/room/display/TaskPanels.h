#pragma once

#include <array>
#include <cstdint>
#include <deque>

#include "engine/scene/Node.h"
#include "progression/medals/MedalLevelHelper.h"
#include "progression/tasks/OneTaskInfo.h"

class UIGameLayer;

// What the player has to do here: the room's name above, and in its place the exchange's task while there is
// one; the task of a stage; the box for all tasks of the day; and the medals that have just been earned.
class TaskPanels : public engine::Object {
 public:
  explicit TaskPanels(UIGameLayer* display);

  void draw();
  bool press(int tag);
  // The server's word on tasks. Whether it was for these panels.
  bool heard(uint16_t id, const void* data, uint16_t size);

  // The name gives way to the exchange's task, and comes back.
  void onUpdateRoomNameInfo();

 private:
  enum Tag { kTitle = 7, kStageTask = 319, kDailyBox = 400, kDailyFlash = 402, kExchangeTask = 518 };

  void UpdateTollTask(const std::string& picture, const std::string& animation, int target, int progress);
  void UpdateEveryDayTask(const void* data, uint16_t size);
  void FinishEveryDayTask(const OneTaskInfo& task);
  void showStageTask();
  void openDailyBox();

  void onMedalFinish(MedalInfo finished);
  void onRTaskFinish();
  void UpdateMoveFrutionTaskFinish(float);
  // A panel rises with that text and goes.
  void showNotice(const std::string& text);
  void PlayFrutionTaskAni();

  UIGameLayer* display_;
  int target_ = 0;  // of the stage task
  int progress_ = 0;
  std::array<OneTaskInfo, 3> daily_;
  int boxGold_ = 0;
  int boxGems_ = 0;
  std::deque<MedalInfo> medals_;  // that wait to be shown
};

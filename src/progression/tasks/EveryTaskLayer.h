#pragma once

#include <array>

#include "progression/tasks/OneTaskInfo.h"
#include "ui/Dialog.h"

// The three catch tasks of the day on boards that hang in a row, and behind them a box of gold: it opens when
// all three are done. No player gets to see them (EveryDayTaskHelper.h); his tasks of the day are the
// medal tasks.
class EveryTaskLayer : public Dialog {
 public:
  static EveryTaskLayer* create() { return engine::make<EveryTaskLayer>(); }
  static void registerWords();
  EveryTaskLayer() : Dialog("TaskLayer.json") { on("Btn_Get", &EveryTaskLayer::destroy); }

  // Three tasks, and what the box holds.
  void UpdateEveryTask(const OneTaskInfo* tasks, int score, int gems);

 private:
  static constexpr int kTasks = 3;

  void fill() override;
  void fillBoard(int board);
  // A board whose task is done rocks and falls; `order` of them fell before it.
  void BoardShakeMove(int board, int order);
  void TaskFinishAni();
  void OpenGoldBox();

  std::array<OneTaskInfo, kTasks> tasks_;
  int score_ = 0;
  int gems_ = 0;
};

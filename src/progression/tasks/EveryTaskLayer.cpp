#include "progression/tasks/EveryTaskLayer.h"

#include <algorithm>

#include "core/texts/FileString.h"
#include "engine/action/Action.h"
#include "server/sea/FishConfInfo.h"
#include "ui/DialogWords.h"

using namespace engine;

namespace {
constexpr int kBoxText = 25;
constexpr int kTaskText = 26;
}  // namespace

void EveryTaskLayer::registerWords() {
  ScriptWords::open("EveryTaskLayer", [](const ScriptValues& values) {
    bool done = values.number(0) == 1;
    const OneTaskInfo tasks[] = {{.bFinish = true, .iFishType = 1, .iTotalCount = 20, .iDiamond = 5},
                                 {.bFinish = done, .iFishType = 8, .iTotalCount = 10, .iDiamond = 8},
                                 {.bFinish = done, .iFishType = 13, .iTotalCount = 3, .iDiamond = 12}};
    EveryTaskLayer* board = create();
    board->UpdateEveryTask(tasks, 300, 20);
    return DialogWords::onTop(board);
  });
}

void EveryTaskLayer::UpdateEveryTask(const OneTaskInfo* tasks, int score, int gems) {
  std::copy_n(tasks, kTasks, tasks_.begin());
  score_ = score;
  gems_ = gems;
  if (root()) fill();
}

void EveryTaskLayer::fill() {
  write(get("Label_Gold"), score_);
  write(get("Label_Gems"), gems_);
  get("Panel_Box")->setVisible(false);
  get("Panel_Reward")->setVisible(true);
  for (int board = 0; board < kTasks; ++board) fillBoard(board);
  auto isDone = [](const OneTaskInfo& task) { return task.bFinish != 0; };
  if (std::all_of(tasks_.begin(), tasks_.end(), isDone)) return TaskFinishAni();
  int order = 0;
  for (int board = 0; board < kTasks; ++board) {
    if (isDone(tasks_[board])) BoardShakeMove(board, order++);
  }
}

void EveryTaskLayer::fillBoard(int board) {
  const OneTaskInfo& task = tasks_[board];
  Widget* shown = get("Img_TaskBoard{}", board + 1);
  write(shown->get("Label_Task"), FileString::getStringByID(kTaskText, {task.iTotalCount}));
  write(shown->get("Num_Gems"), task.iDiamond);
  const FishSpace::SingleFishInfo* fish = FishSpace::FishConfInfo::GetFishInfo(task.iFishType);
  shown->get("Img_Fish")->setVisible(fish);
  if (fish) showPicture(shown->get("Img_Fish"), fish->framePrefix + "_01.png");
}

void EveryTaskLayer::BoardShakeMove(int board, int order) {
  constexpr float kAfterTheLast = 0.8f;  // s
  Widget* falling = get("Img_TaskBoard{}", board + 1);
  falling->run(sequence({delay(kAfterTheLast * order + 0.5f), rotateTo(0.05f, -3), rotateTo(0.06f, 4),
                         rotateTo(0.07f, -5), rotateTo(0.08f, 6), rotateTo(0.09f, -7),
                         easeBackIn(moveTo(0.5f, {falling->position().x, -400}))}));
}

void EveryTaskLayer::TaskFinishAni() {
  constexpr float kAllGone = 2.6f;  // s
  for (int board = 0; board < kTasks; ++board) BoardShakeMove(board, board);
  run(sequence({delay(kAllGone), call({this, &EveryTaskLayer::OpenGoldBox})}));
}

void EveryTaskLayer::OpenGoldBox() {
  Widget* box = get("Panel_Box");
  box->setVisible(true);
  get("Panel_Reward")->setVisible(false);
  write(get("Label_Box"), FileString::getStringByID(kBoxText, {score_, gems_}));
  box->setScale(0.3f);
  box->run(easeBackOut(scaleTo(0.4f, 1)));
}

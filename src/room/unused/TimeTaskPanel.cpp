#include "room/unused/TimeTaskPanel.h"

#include <algorithm>

#include "core/texts/FileString.h"
#include "engine/action/Action.h"
#include "engine/base/Scheduler.h"
#include "engine/scene/DigitLabel.h"
#include "progression/unused/TimeTaskHelper.h"
#include "room/display/PanelParts.h"
#include "room/display/UIGameLayer.h"
#include "room/display/tasks/TaskPanels.h"
#include "server/sea/FishConfInfo.h"

using namespace engine;

namespace {

constexpr int kPanelTag = 6;
constexpr float kFromTop = -35;
constexpr float kTitleFromTop = -38;
constexpr float kUnseen = 100;  // above the screen
constexpr float kFishSize = 60;
const Vec2 kSign = {kDesignWidth / 2, 390};  // where "done" and "too late" appear

std::string clock(int seconds) {
  return FileString::fill("%02d:%02d", {seconds / 60, seconds % 60});
}

}  // namespace

TimeTaskPanel::TimeTaskPanel(UIGameLayer* display) : display_(display) {
  hear(&TimeTaskPanel::UpdateTimeTaskInfo);
  hear(&TimeTaskPanel::FinishTimeTask);
}

void TimeTaskPanel::UpdateTimeTaskInfo(const TimeTaskRecord& record) {
  const OneTaskInfo& task = record.task;
  bool starts = !display_->child(kPanelTag);
  display_->removeByTag(kPanelTag);
  Sprite* panel = PanelParts::addPicture(display_, "TimeTaskbg1.png",
                                         {display_->offCenterX(0), display_->offTop(kFromTop)}, 0.9f);
  panel->setTag(kPanelTag);
  if (const FishSpace::SingleFishInfo* kind = FishSpace::FishConfInfo::GetFishInfo(task.iFishType)) {
    Sprite* fish = PanelParts::addPicture(panel, kind->framePrefix + "_01.png", {50, 59});
    fish->setRotation(-90);
    fish->setScale(std::min(1.0f, kFishSize / std::max({1.0f, fish->size().width, fish->size().height})));
  }
  PanelParts::addText(panel, FileString::fill("%d/%d", {task.iCount, task.iTotalCount}), 24, {128, 59});
  time_ = PanelParts::addText(panel, clock(task.iSeconds), 24, {214, 59});
  PanelParts::addNumber(panel, task.iReward, {152, 25}, 0.8f);
  PanelParts::addPicture(panel, "Icon_GameView_Score.png", {245, 23}, 0.9f);
  seconds_ = task.iSeconds;
  if (!starts) return;
  display_->playOnce("renwukaishi", "Animation1", {kDesignWidth / 2, kDesignHeight / 2});
  panel->setPosition({panel->position().x, display_->offTop(kUnseen)});
  panel->run(sequence({delay(1), easeElasticOut(moveBy(1, {0, kFromTop - kUnseen}))}));
  moveTitle(kUnseen);
  Scheduler::every({this, &TimeTaskPanel::UpdateTimeTaskTime}, 1);
}

void TimeTaskPanel::UpdateTimeTaskTime(float) {
  time_->setText(clock(--seconds_));
  if (seconds_ > 0) return;
  display_->playOnce("rwkssb", "Animation6", kSign);
  leave();
}

void TimeTaskPanel::FinishTimeTask(const TimeTaskDone& done) {
  display_->playOnce("rwkssb", "Animation5", kSign);
  if (DigitLabel* gold = PanelParts::addNumber(display_, done.task.iReward, kSign + Vec2{-15, -55}, 0.9f,
                                               "Num_GameView_TaskOver_Score.png")) {
    gold->setZ(101);
    gold->run(sequence({delay(3), fadeOut(0.3f), removeSelf()}));
  }
  leave();
}

void TimeTaskPanel::leave() {
  Scheduler::stop({this, &TimeTaskPanel::UpdateTimeTaskTime});
  if (Node* panel = display_->child(kPanelTag))
    panel->run(sequence({moveBy(1, {0, kUnseen - kFromTop}), removeSelf()}));
  moveTitle(kTitleFromTop);
}

void TimeTaskPanel::moveTitle(float fromTop) {
  if (Node* title = display_->child(TaskPanels::kTitle))
    title->run(moveTo(1, {title->position().x, display_->offTop(fromTop)}));
}

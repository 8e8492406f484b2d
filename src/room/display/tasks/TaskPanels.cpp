#include "room/display/tasks/TaskPanels.h"

#include <algorithm>
#include <cstring>

#include "core/CGlobalUnits.h"
#include "core/texts/Texts.h"
#include "engine/action/Action.h"
#include "engine/draw/FrameAnimation.h"
#include "engine/scene/Label.h"
#include "engine/scene/Progress.h"
#include "engine/scene/Sprite.h"
#include "progression/tasks/EveryDayTaskHelper.h"
#include "progression/tasks/EveryTaskLayer.h"
#include "progression/tasks/ThroughTaskHelper.h"
#include "rewards/exchange/ExchangeHelper.h"
#include "room/display/PanelParts.h"
#include "room/display/UIGameLayer.h"
#include "room/display/buttons/DisplayButton.h"
#include "room/display/tasks/AniTaskFinish.h"
#include "room/display/tasks/EventCard.h"
#include "room/display/tasks/NewPlayerPanel.h"
#include "room/unused/TimeTaskPanel.h"
#include "server/ServerConfig.h"
#include "server/sea/FishTask.h"
#include "sidegames/stages/TollLayerFinish.h"
#include "ui/GameTools.h"
#include "ui/PopDialog.h"
#include "ui/scene/GameScene.h"

using namespace engine;

namespace {

constexpr int kOrdinaryRooms = 5;
constexpr int kStageTaskText = 30;

// The exchange's task: a number of shots that brings a number of points.
class ExchangePanel : public Sprite {
 public:
  ExchangePanel() {
    constexpr float kSigns = 38;
    constexpr float kWords = 118;
    constexpr float kShots = 66;
    constexpr float kPoints = 31;
    setPicture("TimeTaskbg.png");
    setPosition({ScreenPlaces::offCenterX(0), ScreenPlaces::offTop(-50)});
    bar_->setKind(Progress::Kind::Bar);
    bar_->setMidpoint({0, 0.5f});
    bar_->setChangeRate({1, 0});
    bar_->setPosition({kWords, kShots});
    add(bar_);
    PanelParts::addPicture(this, "LockImg2.png", {kSigns, kShots});
    shots_ = PanelParts::addText(this, "", 18, {kWords, kShots});
    PanelParts::addPicture(this, "Img_GameView_RB.png", {kSigns, kPoints}, 0.2f);
    points_ = PanelParts::addText(this, "", 18, {kWords, kPoints});
  }

  void update() {
    int fired = 0;
    int needed = 0;
    int prize = 0;
    ExchangeHelper::share()->getTaskInfo(fired, needed, prize);
    bar_->setPercent(100.0f * static_cast<float>(fired) / static_cast<float>(std::max(needed, 1)));
    shots_->setText(std::to_string(fired) + " / " + std::to_string(needed));
    points_->setText("+" + std::to_string(prize));
  }

 private:
  Progress* bar_ = Progress::create("TaskBar.png");
  TextLabel* shots_;
  TextLabel* points_;
};

// A plank on the upper rim of a stage's panel: what the stage pays for its task.
Sprite* prizePlank(int prize) {
  Sprite* plank = Sprite::create("TollTask.png");
  plank->setPosition({104, 102});
  PanelParts::addText(plank, std::to_string(prize), 18, {127, 18})->setColor({255, 255, 0});
  return plank;
}

}  // namespace

TaskPanels::TaskPanels(UIGameLayer* display)
    : display_(display),
      timeTask_(new TimeTaskPanel(display)),
      newPlayer_(new NewPlayerPanel(display)),
      event_(new EventCard(display)) {
  notice::UpdateRoomNameInfo.listen({this, &TaskPanels::onUpdateRoomNameInfo});
  hear(&TaskPanels::UpdateTollTask);
  hear(&TaskPanels::FinishTollTask);
  hear(&TaskPanels::UpdateEveryDayTask);
  hear(&TaskPanels::FinishEveryDayTask);
}

void TaskPanels::draw() {
  onUpdateRoomNameInfo();
  newPlayer_->draw();
  event_->update();
}

bool TaskPanels::press(int tag) {
  if (tag == kStageTask) {
    showStageTask();
  } else if (tag == kDailyBox) {
    openDailyBox();
  } else {
    return false;
  }
  return true;
}

// --- The room's name, and the exchange's task ---

void TaskPanels::onUpdateRoomNameInfo() {
  if (g_GlobalUnits.room > kOrdinaryRooms) return;
  Node* title = display_->child(kTitle);
  if (!title) {
    title = Sprite::create("Title_GameView_Room_Bg.png");
    title->setPosition({display_->offCenterX(0), display_->offTop(-38)});
    Label* name =
        GameTools::createWords(text::kFirstRoomName + g_GlobalUnits.room - 1, 28, {255, 241, 196}, 230);
    name->setPosition({title->size().width / 2, title->size().height / 2 + 4});
    title->add(name);
    display_->add(title, 10, kTitle);
  }
  bool task =
      ServerConfig::share()->GetChannelCfg().bExChangeTel_HW == 1 && ExchangeHelper::share()->getIsOpenTask();
  title->setVisible(!task);
  if (!task) return display_->removeByTag(kExchangeTask);
  auto* panel = dynamic_cast<ExchangePanel*>(display_->child(kExchangeTask));
  if (!panel) {
    panel = make<ExchangePanel>();
    display_->add(panel, 10, kExchangeTask);
  }
  panel->update();
}

// --- The task of a stage ---

void TaskPanels::FinishTollTask(const StageTaskDone&) {
  display_->removeByTag(kStageTask);
  TollLayerFinish* finish = TollLayerFinish::create();
  finish->SetTollDex(g_GlobalUnits.room);
  display_->scene()->add(finish);
}

void TaskPanels::UpdateTollTask(const StageTaskRecord& task) {
  target_ = task.fishCount;
  progress_ = task.count;
  if (progress_ >= target_) return;
  display_->removeByTag(kStageTask);
  Menu* panel =
      display_->CustomButton("Taskbg.png", {display_->offCenterX(0), display_->offTop(-66)}, kStageTask);
  MenuItem* item = DisplayButton::item(panel);
  Sprite* fish = Sprite::create(std::string(task.icon) + "_01.png");
  fish->setScale(
      std::min(110 / std::max(1.0f, fish->size().width), 110 / std::max(1.0f, fish->size().height)));
  fish->setRotation(-90);
  fish->setPosition({70, 46});
  if (FrameAnimation* swim = GameTools::GetAnimationByName(task.animation)) fish->run(forever(animate(swim)));
  item->add(fish, 11);
  if (const ThroughTaskInfo* stage = ThroughTaskHelper::share()->getThroughTaskInfo(g_GlobalUnits.room)) {
    item->add(prizePlank(stage->Reward), 11);
  }
  PanelParts::addText(item, std::to_string(progress_) + "/" + std::to_string(target_), 28, {170, 46});
  display_->add(panel, 10);
}

void TaskPanels::showStageTask() {
  if (progress_ >= target_) return;
  PopDialog::say(kStageTaskText, {target_ - progress_, progress_});
}

// --- The tasks of the day ---

void TaskPanels::UpdateEveryDayTask(const DailyTasksRecord& record) {
  display_->removeByTag(kDailyBox);
  display_->removeByTag(kDailyFlash);
  if (!record.isThisRoom || record.isBoxTaken) return;
  daily_ = record.tasks;
  boxGold_ = record.boxScore;
  boxGems_ = record.boxDiamond;
  if (std::any_of(daily_.begin(), daily_.end(), [](const OneTaskInfo& task) { return !task.bFinish; }))
    return;
  // Above the buttons at the left.
  constexpr float kSize = 0.7f;
  Vec2 place = {display_->offLeft(45), display_->offTop(-100)};
  Sprite* flash = Sprite::create("TollTaskNextFlash.png");
  flash->setPosition(place);
  flash->setScale(kSize);
  flash->run(forever(sequence({engine::fadeOut(0.3f), engine::fadeIn(0.3f)})));
  display_->add(flash, 1, kDailyFlash);
  Menu* box = display_->CustomButton("EveryFinish.png", place, kDailyBox);
  DisplayButton::item(box)->setScale(kSize);
  display_->add(box, 2);
}

void TaskPanels::FinishEveryDayTask(const DailyTaskDoneRecord& done) {
  AniTaskFinish* finish = AniTaskFinish::create();
  display_->add(finish, 100);
  // Never called here: it is for the shower that marks a new level, which nothing shows.
  finish->setAniEventCallFunc({display_, &UIGameLayer::LevelUpFinish});
  finish->display(AniTaskFinish::kDailyTask, 0, done.task.iReward);
}

void TaskPanels::openDailyBox() {
  EveryTaskLayer* tasks = EveryTaskLayer::create();
  tasks->UpdateEveryTask(daily_.data(), boxGold_, boxGems_);
  display_->scene()->add(tasks);
}

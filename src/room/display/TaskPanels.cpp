#include "room/display/TaskPanels.h"

#include <algorithm>
#include <cstring>

#include "core/CGlobalUnits.h"
#include "core/texts/FileString.h"
#include "engine/action/Action.h"
#include "engine/animation/Armature.h"
#include "engine/base/Scheduler.h"
#include "engine/draw/FrameAnimation.h"
#include "engine/scene/DigitLabel.h"
#include "engine/scene/Sprite.h"
#include "engine/ui/TextLabel.h"
#include "progression/tasks/EveryDayTaskHelper.h"
#include "progression/tasks/EveryTaskLayer.h"
#include "progression/tasks/ThroughTaskHelper.h"
#include "rewards/exchange/ExchangeHelper.h"
#include "room/display/AniTaskFinish.h"
#include "room/display/DisplayButton.h"
#include "room/display/UIGameLayer.h"
#include "room/display/WinEffects.h"
#include "server/LobbyMessages.h"
#include "server/ServerConfig.h"
#include "server/sea/FishTask.h"
#include "sidegames/dice/TollLayerFinish.h"
#include "ui/GameScene.h"
#include "ui/GameTools.h"
#include "ui/PopDialog.h"
#include "ui/numbers/NumberHelper.h"

using namespace engine;

namespace {

constexpr int kOrdinaryRooms = 5;
constexpr int kStageTaskText = 30;
constexpr int kExchangeDoneText = 689;
constexpr float kMedalPause = 1.6f;  // s, from one medal to the next

// Texts of the medals, by kind.
struct MedalText {
  int firstKind;
  int lastKind;
  int firstText;
};
constexpr MedalText kMedalTexts[] = {{1, 9, 503}, {11, 15, 512}, {19, 21, 517}};

std::string textOf(const MedalInfo& medal) {
  for (const MedalText& text : kMedalTexts) {
    if (medal.cbTaskType >= text.firstKind && medal.cbTaskType <= text.lastKind)
      return FileString::getStringByID(text.firstText + medal.cbTaskType - text.firstKind,
                                       {medal.lNeedCount});
  }
  return {};
}

DigitLabel* addDigits(Node* parent, const std::string& text, const char* picture, char first, int glyphs,
                      Vec2 place) {
  DigitLabel* digits = NumberHelper::createNumberLabel(text, picture, first, glyphs);
  if (!digits) return nullptr;
  digits->setAnchor({0.5f, 0.5f});
  digits->setPosition(place);
  parent->add(digits, 5);
  return digits;
}

TextLabel* addText(Node* parent, const std::string& text, float size, Vec2 place) {
  TextLabel* label = TextLabel::create(text, size);
  label->setOutline({10, 33, 69});
  label->setPosition(place);
  parent->add(label, 11);
  return label;
}

}  // namespace

TaskPanels::TaskPanels(UIGameLayer* display) : display_(display) {
  notice::MedalFinish.listen({this, &TaskPanels::onMedalFinish});
  notice::UpdateRoomNameInfo.listen({this, &TaskPanels::onUpdateRoomNameInfo});
  notice::RTaskFinish.listen({this, &TaskPanels::onRTaskFinish});
}

void TaskPanels::draw() {
  onUpdateRoomNameInfo();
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

bool TaskPanels::heard(uint16_t id, const void* data, uint16_t size) {
  StageTaskRecord stage;
  DailyTaskDoneRecord done;
  switch (id) {
    case LobbyAnswer::StageTask:
      if (takeRecord(data, size, stage))
        UpdateTollTask(stage.icon, stage.animation, stage.fishCount, stage.count);
      return true;
    case LobbyAnswer::StageTaskDone: {
      display_->removeByTag(kStageTask);
      TollLayerFinish* finish = TollLayerFinish::create();
      finish->SetTollDex(g_GlobalUnits.room);
      display_->scene()->add(finish);
      return true;
    }
    case LobbyAnswer::DailyTasks:
      UpdateEveryDayTask(data, size);
      return true;
    case LobbyAnswer::DailyTaskDone:
      if (takeRecord(data, size, done)) FinishEveryDayTask(done.task);
      return true;
    default:
      return false;
  }
}

void TaskPanels::FinishEveryDayTask(const OneTaskInfo& task) {
  AniTaskFinish* finish = AniTaskFinish::create();
  display_->add(finish, 100);
  finish->display(AniTaskFinish::kDailyTask, 0, task.iReward);
}

// --- The room's name, and the exchange's task ---

void TaskPanels::onUpdateRoomNameInfo() {
  if (g_GlobalUnits.room > kOrdinaryRooms) return;
  Node* title = display_->child(kTitle);
  if (!title) {
    title = Sprite::create("Title_GameView_Room_Bg.png");
    title->setPosition({display_->offCenterX(0), display_->offTop(-38)});
    Sprite* name = Sprite::create("Title_GameView_Room_" + std::to_string(g_GlobalUnits.room) + ".png");
    name->setPosition({title->size().width / 2, title->size().height / 2 + 4});
    title->add(name);
    display_->add(title, 10, kTitle);
  }
  bool task =
      ServerConfig::share()->GetChannelCfg().bExChangeTel_HW == 1 && ExchangeHelper::share()->getIsOpenTask();
  title->setVisible(!task);
  display_->removeByTag(kExchangeTask);
  if (!task) return;
  int fired = 0;
  int needed = 0;
  int prize = 0;
  ExchangeHelper::share()->getTaskInfo(fired, needed, prize);
  Sprite* panel = Sprite::create("TimeTaskbg.png");
  panel->setPosition({display_->offCenterX(0), display_->offTop(-61)});
  addDigits(panel, std::to_string(fired) + ":" + std::to_string(needed), "Num_GameView_RBTaskCount.png", '0',
            11, {122, 56});
  addDigits(panel, std::to_string(prize), "Num_GameView_RBTask.png", '0', 10, {122, 23});
  display_->add(panel, 10, kExchangeTask);
}

// --- The task of a stage ---

void TaskPanels::UpdateTollTask(const std::string& picture, const std::string& animation, int target,
                                int progress) {
  target_ = target;
  progress_ = progress;
  if (progress >= target) return;
  display_->removeByTag(kStageTask);
  Menu* panel =
      display_->CustomButton("Taskbg.png", {display_->offCenterX(0), display_->offTop(-66)}, kStageTask);
  MenuItem* item = DisplayButton::item(panel);
  Sprite* fish = Sprite::create(picture + "_01.png");
  fish->setScale(
      std::min(110 / std::max(1.0f, fish->size().width), 110 / std::max(1.0f, fish->size().height)));
  fish->setRotation(-90);
  fish->setPosition({70, 46});
  if (FrameAnimation* swim = GameTools::GetAnimationByName(animation)) fish->run(forever(animate(swim)));
  item->add(fish, 11);
  addText(item, std::to_string(progress) + "/" + std::to_string(target), 28, {170, 46});
  display_->add(panel, 10);
}

void TaskPanels::showStageTask() {
  if (progress_ >= target_) return;
  const FishSpace::SingleFishInfo* boss =
      FishSpace::FishTask::share()->getFishInfo(FishSpace::FishTask::kBoss);
  PopDialog::createSimpleMsg(
      FileString::getStringByID(kStageTaskText, {boss ? boss->lifeMin : 0, target_ - progress_, progress_}));
}

// --- The tasks of the day ---

void TaskPanels::UpdateEveryDayTask(const void* data, uint16_t size) {
  DailyTasksRecord record;
  if (!takeRecord(data, size, record)) return;
  display_->removeByTag(kDailyBox);
  display_->removeByTag(kDailyFlash);
  if (!record.isThisRoom || record.isBoxTaken) return;
  daily_ = record.tasks;
  boxGold_ = record.boxScore;
  boxGems_ = record.boxDiamond;
  if (std::any_of(daily_.begin(), daily_.end(), [](const OneTaskInfo& task) { return !task.bFinish; }))
    return;
  Vec2 place = {display_->offLeft(150), display_->offTop(-150)};
  Sprite* flash = Sprite::create("TollTaskNextFlash.png");
  flash->setPosition(place);
  flash->run(forever(sequence({engine::fadeOut(0.3f), engine::fadeIn(0.3f)})));
  display_->add(flash, 1, kDailyFlash);
  display_->add(display_->CustomButton("EveryFinish.png", place, kDailyBox), 2);
}

void TaskPanels::openDailyBox() {
  EveryTaskLayer* tasks = EveryTaskLayer::create();
  tasks->UpdateEveryTask(daily_.data(), boxGold_, boxGems_);
  display_->scene()->add(tasks);
}

// --- Medals ---

void TaskPanels::onMedalFinish(MedalInfo finished) {
  medals_.push_back(finished);
  if (medals_.size() == 1) Scheduler::once({this, &TaskPanels::UpdateMoveFrutionTaskFinish}, 0.1f);
}

void TaskPanels::UpdateMoveFrutionTaskFinish(float) {
  if (medals_.empty()) return;
  showNotice(textOf(medals_.front()));
  PlayFrutionTaskAni();
  medals_.pop_front();
  if (!medals_.empty()) Scheduler::once({this, &TaskPanels::UpdateMoveFrutionTaskFinish}, kMedalPause);
}

void TaskPanels::onRTaskFinish() {
  showNotice(FileString::getStringByID(kExchangeDoneText));
  display_->flyPrize(WinEffects::kRedBag, g_GlobalUnits.chair, {kDesignWidth / 2, kDesignHeight / 2},
                     ExchangeHelper::share()->getDoneTaskPrizeCount());
}

void TaskPanels::showNotice(const std::string& text) {
  Sprite* panel = Sprite::create("Img_GameView_FrutionTask_Bg1.png");
  TextLabel* label = addText(panel, text, 19, {180, panel->size().height / 2});
  label->setSize({300, 56});
  label->setAlign(AlignX::Center);
  label->setAlignY(AlignY::Center);
  panel->setPosition({display_->offCenterX(0), display_->offBottom(150)});
  panel->setScale(0.6f);
  panel->run(easeBackOut(scaleTo(0.3f, 1)));
  panel->run(sequence({moveBy(3, {0, 120}), fadeOut(0.3f), removeSelf()}));
  display_->add(panel, 30);
}

// The medal shines, then flies to the one at the player's plate, which changes.
void TaskPanels::PlayFrutionTaskAni() {
  Armature* medal = Armature::create("chengjiudachengtishi");
  medal->setPosition({display_->offCenterX(0), display_->offBottom(330)});
  medal->play("Animation1");
  Vec2 plate = display_->platePoint(g_GlobalUnits.chair);
  medal->run(sequence({delay(1.2f), spawn({easeBackIn(moveTo(0.8f, plate)), scaleTo(0.8f, 0.3f)}),
                       call({display_, &UIGameLayer::updateOwnMedal}), removeSelf()}));
  display_->add(medal, 30);
}

#include "activities/firstweek/ActivityNewPlay.h"

#include "core/texts/FileString.h"
#include "engine/action/Action.h"
#include "engine/base/Text.h"
#include "engine/ui/LoadingBar.h"
#include "progression/medals/MedalLevelHelper.h"
#include "progression/newplayer/NewPlayResultLayer.h"
#include "progression/newplayer/NewPlayerActiveHelper.h"
#include "server/Talk.h"
#include "store/purchase/Purchases.h"
#include "ui/OpenOver.h"

using namespace engine;

using Week = NewPlayerActiveHelper;

namespace {

constexpr int kDayText = 1462;
constexpr int kFirstTaskText = 2680;  // + the kind

constexpr int kGems = 120;

// What a task asks for. Some come twice, and want another room, rod or bag on their second day.
int textOf(const NewPlayerInfo& task) {
  constexpr struct {
    NewPlayerTask kind;
    int day;
    int text;
  } kSecond[] = {{NewPlayerTask::kBoss, 7, 2705},
                 {NewPlayerTask::kYachtSent, 6, 2706},
                 {NewPlayerTask::kDaysBag, 6, 2707}};
  for (const auto& second : kSecond) {
    if (task.iTaskType == static_cast<int>(second.kind) && task.iDay == second.day) return second.text;
  }
  return kFirstTaskText + task.iTaskType;
}

}  // namespace

ActivityNewPlay::ActivityNewPlay() : EventPage("ActivityNewPlay.json") {
  on("Btn_Day_{}", &ActivityNewPlay::chooseDay);
  on("Btn_Status_{}", &ActivityNewPlay::take);
  on("Btn_RetroActive", &ActivityNewPlay::buyDay);
  on("Btn_Freshen_11", &ActivityNewPlay::drawAnew);
  on("Btn_GetPrize11", &ActivityNewPlay::showBalls);
  on("Btn_Info_11", &ActivityNewPlay::showRules);
  overhear(&ActivityNewPlay::taken);
  notice::NewPlayer_PayAny.listen({this, &ActivityNewPlay::update});
  Week::share()->SetDayDex(Week::share()->GetNewPlayerTaskTheDay());
}

void ActivityNewPlay::update() {
  Week* week = Week::share();
  // The task is done, too, when the player has reached the level before.
  if (MedalLevelHelper::share()->getMedalLevel() > 0) week->CheckNewPayerTask(NewPlayerTask::kMedalLevel, 1);
  int shown = week->GetDayDex();
  bool isMissed = false, isAllTaken = true;
  chooseOne(root(), "Btn_Day_{}", shown);
  for (int day = 0; day < Week::kDays; ++day)
    write(get("Btn_Day_{}", day), FileString::getStringByID(kDayText, {day + 1}));
  for (int task = 0; task < Week::kTasksADay; ++task) {
    showTask(task);
    isMissed |= week->IsRetroActive(task);
    isAllTaken &= week->getNewPlayerInfo(shown * Week::kTasksADay + task)->cbStatus == kTaskClaimed;
  }
  showButton(get("Btn_RetroActive"), isMissed);
  showButton(get("Btn_Freshen_11"), isAllTaken);
}

void ActivityNewPlay::showTask(int task) {
  Week* week = Week::share();
  int slot = week->GetDayDex() * Week::kTasksADay + task;
  const NewPlayerInfo* info = week->getNewPlayerInfo(slot);
  int need = Week::getNewPlayerInitInfo(slot)->iCount;
  int done = need - info->iCount;
  bool isToday = week->GetDayDex() == week->GetNewPlayerTaskTheDay();
  Widget* cell = get("Cell_{}", task);
  write(cell->get("Label_Str_0"), FileString::getStringByID(textOf(*info), {need}));
  showPicture(cell->get("Img_Task"), engine::format("Img_FirstWeek_%d.png", info->iTaskType));
  cell->get<LoadingBar>("Bar")->setPercent(done * 100 / need);
  write(cell->get("Label_Count"), engine::format("%d / %d", done, need));
  showButton(get("Btn_Status_{}", task), isToday && info->cbStatus == kTaskFinished);
  // Its ball waits in a shell until the task is done and draws it.
  bool isDrawn = info->cbStatus == kTaskClaimed;
  cell->get("Img_Ball")->setVisible(!get("Btn_Status_{}", task)->isVisible());
  showPicture(cell->get("Img_Ball"),
              isDrawn ? "Img_NewPlayActiveLayer_Ball_1.png" : "Img_NewPlayActiveLayer_Ball_2.png");
  write(cell->get("Label_Ball"), isDrawn ? std::to_string(info->iPrizeNum) : "");
}

void ActivityNewPlay::chooseDay(int day) {
  Week::share()->SetDayDex(day);
  update();
}

void ActivityNewPlay::take(int task) {
  ask(NewPlayerPrizeRequest{Week::share()->GetDayDex() * Week::kTasksADay + task});
}

// The ball rolls out. The dialog of all balls hears this, too.
void ActivityNewPlay::taken(const NewPlayerPrizeAnswer& answer) {
  update();
  if (answer.final != 0) return;
  Widget* ball = get("Cell_{}", answer.task % Week::kTasksADay)->get("Img_Ball");
  Vec2 place = ball->position();
  ball->setPosition(place - Vec2{260, 0});
  ball->setRotation(-720);
  ball->run(spawn({easeOut(moveTo(0.7f, place), 2), easeOut(rotateBy(0.7f, 720), 2)}));
}

void ActivityNewPlay::buyDay() {
  pay_unify(PayId::NewPlayerDay, kGems, 144'000, 1, 7);
}

void ActivityNewPlay::drawAnew() {
  pay_unify(PayId::NewPlayerBalls, kGems, 121'200, 1, 8);
}

void ActivityNewPlay::showBalls() {
  openOver(this, NewPlayResultLayer::create());
}

void ActivityNewPlay::showRules() {
  openOver(this, NewPlayInfoLayer::create());
}

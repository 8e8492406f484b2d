#include "activities/firstweek/ActivityNewPlay.h"

#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/action/Action.h"
#include "engine/base/Text.h"
#include "engine/ui/LoadingBar.h"
#include "progression/medals/MedalLevelHelper.h"
#include "progression/newplayer/NewPlayResultLayer.h"
#include "progression/newplayer/NewPlayerActiveHelper.h"
#include "server/PanStatisticsHelper.h"
#include "server/Talk.h"
#include "store/gifts/FirstPayDialog.h"
#include "store/purchase/PurchaseMarks.h"
#include "store/purchase/Purchases.h"
#include "store/shop/StoreDialog.h"
#include "ui/OpenOver.h"

using namespace engine;

using Week = NewPlayerActiveHelper;

namespace {

constexpr int kFirstTaskText = 2680;  // plus the kind of task

constexpr int kToStoreText = 2644;

constexpr int kEntrance = 7;  // in the statistics of purchases

// Whether the task is one of today's that a purchase completes.
bool isToBuy(const NewPlayerInfo& task) {
  bool isPayment = task.iTaskType == static_cast<int>(NewPlayerTask::kPayment) ||
                   task.iTaskType == static_cast<int>(NewPlayerTask::kPaymentToo);
  return isPayment && task.cbStatus == kTaskRunning &&
         task.iDay == Week::share()->GetNewPlayerTaskTheDay() + 1;
}

// What a task asks for. Some tasks come twice, and ask for another room, rod or bag the second time.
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
  PanStatisticsHelper::share()->setSub1ID(kEntrance);
}

void ActivityNewPlay::update() {
  Week* week = Week::share();
  // The task is also done if the player had reached the level before.
  if (MedalLevelHelper::share()->getMedalLevel() > 0) week->CheckNewPayerTask(NewPlayerTask::kMedalLevel, 1);
  int shown = week->GetDayDex();
  // Nobody buys balls for a prize that was paid already.
  bool isOver = week->GetTaskFinish() == kFinalClaimed;
  chooseOne(root(), "Btn_Day_{}", shown);
  for (int day = 0; day < Week::kDays; ++day) {
    write(get("Btn_Day_{}", day), FileString::getStringByID(text::kDay, {day + 1}));
    get("Btn_Day_{}", day)->get("Img_Missed")->setVisible(week->IsRetroActive(day) && !isOver);
  }
  for (int task = 0; task < Week::kTasksADay; ++task) showTask(task);
  showButton(get("Btn_RetroActive"), week->IsRetroActive(shown) && !isOver);
  showButton(get("Btn_Freshen_11"), week->isAllTaken(shown) && !isOver);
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
  Widget* button = get("Btn_Status_{}", task);
  showButton(button, isToBuy(*info) || (isToday && info->cbStatus == kTaskFinished));
  showPicture(button, isToBuy(*info) ? "Btn_Kit_Blue.png" : "Btn_Kit_Green.png");
  write(button, FileString::getStringByID(isToBuy(*info) ? kToStoreText : text::kCollect));
  // The task's ball stays in its shell until the task is done and its number drawn.
  bool isDrawn = info->cbStatus == kTaskClaimed;
  cell->get("Img_Ball")->setVisible(!button->isVisible());
  showPicture(cell->get("Img_Ball"),
              isDrawn ? "Img_NewPlayActiveLayer_Ball_1.png" : "Img_NewPlayActiveLayer_Ball_2.png");
  write(cell->get("Label_Ball"), isDrawn ? std::to_string(info->iPrizeNum) : "");
}

void ActivityNewPlay::chooseDay(int day) {
  Week::share()->SetDayDex(day);
  update();
}

void ActivityNewPlay::take(int task) {
  int slot = Week::share()->GetDayDex() * Week::kTasksADay + task;
  const NewPlayerInfo* info = Week::share()->getNewPlayerInfo(slot);
  if (isToBuy(*info)) return openStore(static_cast<NewPlayerTask>(info->iTaskType));
  ask(NewPlayerPrizeRequest{slot});
}

// The pack for beginners can be bought only once. After that, any gold from the store completes the task.
void ActivityNewPlay::openStore(NewPlayerTask task) {
  constexpr int kByPack = 1;
  bool wantsPack = task == NewPlayerTask::kPaymentToo && !PurchaseMarks::share()->getFirstOne();
  PanStatisticsHelper::share()->setSub1ID(wantsPack ? kByPack : kEntrance);
  if (wantsPack) return openOver(this, FirstPayDialog::create());
  StoreDialog::open(StoreDialog::kGold);
}

// The task's ball rolls out. The final prize, which NewPlayResultLayer asks for, has no ball.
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
  PanStatisticsHelper::share()->setSub2ID(7);
  sell(PayId::NewPlayerDay, SellerId::NewPlayerDay);
}

void ActivityNewPlay::drawAnew() {
  PanStatisticsHelper::share()->setSub2ID(9);
  sell(PayId::NewPlayerBalls, SellerId::NewPlayerBalls);
}

void ActivityNewPlay::showBalls() {
  openOver(this, NewPlayResultLayer::create());
}

void ActivityNewPlay::showRules() {
  openOver(this, NewPlayInfoLayer::create());
}

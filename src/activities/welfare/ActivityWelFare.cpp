#include "activities/welfare/ActivityWelFare.h"

#include <algorithm>

#include "activities/calendar/Events.h"
#include "activities/list/EventRules.h"
#include "activities/welfare/ActivityWelFareHelper.h"
#include "engine/action/Action.h"
#include "engine/base/Text.h"
#include "engine/ui/LoadingBar.h"
#include "progression/medals/MedalLevelHelper.h"
#include "server/Talk.h"

using namespace engine;

using Welfare = ActivityWelFareHelper;

namespace {
constexpr int kRulesText = 2740;
}  // namespace

ActivityWelFare::ActivityWelFare() : EventPage("ActivityWelFare.json") {
  on("Button_Up_{}", &ActivityWelFare::stamp);
  on("Btn_Prize", &ActivityWelFare::take);
  on("Btn_Info", &ActivityWelFare::showRules);
  hear(&ActivityWelFare::given);
  notice::onMedalLevelUp.listen({this, &ActivityWelFare::update});
}

void ActivityWelFare::update() {
  Welfare* welfare = Welfare::share();
  int level = welfare->level();
  write(get("AtlasLabel_WelFareLevel"), level);
  for (int task = 0; task < Welfare::kTasks; ++task) showTask(task);
  showPrize(get("Cell_Prize"), Welfare::GetPrizeWelFareInfo(level), 96);
  get("Cell_Prize")->get("Img_Taken")->setVisible(welfare->isPrizeTaken(level));
  showButton(get("Btn_Prize"), welfare->isPrizeDue(level));
}

void ActivityWelFare::showTask(int task) {
  Welfare* welfare = Welfare::share();
  auto kind = static_cast<Welfare::Task>(task);
  int need = Welfare::need(kind, welfare->level());
  int count = std::min(welfare->count(kind), need);
  int status = welfare->status(kind, welfare->level());
  Widget* cell = get("Cell_{}", task);
  cell->get<LoadingBar>("Bar")->setPercent(count * 100 / need);
  write(cell->get("Label_Count"), engine::format("%d / %d", count, need));
  cell->get("Img_Stamp")->setVisible(status == Welfare::kStamped);
  showButton(get("Button_Up_{}", task), status == Welfare::kReached);
}

// The stamp comes down on the task.
void ActivityWelFare::stamp(int task) {
  Welfare::share()->stamp(static_cast<Welfare::Task>(task));
  update();
  Widget* stamp = get("Cell_{}", task)->get("Img_Stamp");
  stamp->setScale(3);
  stamp->run(easeIn(scaleTo(0.2f, 1), 3));
}

void ActivityWelFare::take() {
  ask(WelFareRequest{Welfare::share()->level()});
}

void ActivityWelFare::given(const WelFareAnswer& answer) {
  celebrate({answer.won});
}

void ActivityWelFare::showRules() {
  EventRules::open(this, event::kWelfare, kRulesText);
}

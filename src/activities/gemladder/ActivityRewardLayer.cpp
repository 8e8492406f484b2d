#include "activities/gemladder/ActivityRewardLayer.h"

#include <algorithm>
#include <utility>

#include "activities/calendar/HolidayActiveHelper.h"
#include "activities/gemladder/ActivityRewardHelper.h"
#include "core/DateHelper.h"
#include "core/Notices.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/action/Action.h"
#include "engine/base/Scheduler.h"
#include "engine/ui/ImageView.h"
#include "engine/ui/ListView.h"
#include "engine/ui/LoadingBar.h"
#include "engine/ui/TextLabel.h"
#include "rewards/prizes/PrizeCell.h"
#include "server/PanStatisticsHelper.h"
#include "server/Talk.h"
#include "store/shop/StoreDialog.h"

using namespace engine;
using Ladder = ActivityRewardHelper;

namespace {

constexpr int kGemsText = 2723;
constexpr int kDayText = 2724;
constexpr int kBuyText = 2725;

struct ColumnNames {
  const char* list;
  const char* row;
  const char* button;
};
constexpr ColumnNames kNames[Ladder::kColumns] = {{"ScrollView_Left", "Row_Left", "Button_Left{}"},
                                                  {"ScrollView_Center", "Row_Center", "Button_Center{}"},
                                                  {"ScrollView_Right", "Row_Right", "Button_Right{}"}};

// One after the other, the prizes pop out of the button, rise and disappear.
void rise(Node* stage, Vec2 from, const SeaPrizes& prizes) {
  constexpr float kPause = 0.3f;  // s
  constexpr float kRise = 0.8f;
  constexpr float kWidth = 76;
  float wait = 0;
  for (const SeaPrizeInfo& prize : prizes) {
    ImageView* thing = ImageView::create(SeaPrizeLook::of(prize.type).picture);
    float full = kWidth / std::max(thing->size().width, 1.0f);
    TextLabel* count = TextLabel::create("+" + grouped(prize.count), static_cast<int>(30 / full));
    count->setOutline({10, 33, 69});
    count->setPosition({thing->size().width * 0.5f, -thing->size().height * 0.3f});
    thing->add(count);
    thing->setPosition(from);
    thing->setScale(0);
    stage->add(thing, 5);
    thing->run(sequence({delay(wait), easeBackOut(scaleTo(0.2f, full)), easeOut(moveBy(kRise, {0, 130}), 2),
                         easeIn(scaleTo(0.2f, 0), 2), removeSelf()}));
    wait += kPause;
  }
}

}  // namespace

ActivityRewardLayer::ActivityRewardLayer() : Dialog("ActivityReward.json") {
  closeBy("Button_Close");
  on("Button_Left{}", &ActivityRewardLayer::press<Ladder::kTodayPay>);
  on("Button_Center{}", &ActivityRewardLayer::press<Ladder::kTotalPay>);
  on("Button_Right{}", &ActivityRewardLayer::press<Ladder::kDaysPay>);
  hear(&ActivityRewardLayer::given);
  notice::PayAddScore.listen({this, &ActivityRewardLayer::gemsBought});
}

void ActivityRewardLayer::fill() {
  today_ = DateHelper::DayNumber(DateHelper::GetWebTime());
  update();
  Scheduler::every({this, &ActivityRewardLayer::look}, 1);
}

void ActivityRewardLayer::look(float) {
  if (!Ladder::share()->isOpen()) return destroy();
  showTime();
  int64_t today = DateHelper::DayNumber(DateHelper::GetWebTime());
  if (std::exchange(today_, today) != today) update();
}

void ActivityRewardLayer::showTime() {
  write(get("Label_Time"), HolidayActiveHelper::timeLeft(Ladder::share()->secondsLeft()));
}

void ActivityRewardLayer::update() {
  showTime();
  updateColumn<Ladder::kTodayPay>();
  updateColumn<Ladder::kTotalPay>();
  updateColumn<Ladder::kDaysPay>();
}

template <int Column>
void ActivityRewardLayer::updateColumn() {
  int steps = Ladder::share()->stepsInSight(Column);
  setRows(kNames[Column].row, steps, &ActivityRewardLayer::fillStep<Column>);
  auto* list = get<ListView>(kNames[Column].list);
  list->setSize(list->size());  // lays the steps out again, now that they have their heights
  int here = 0;
  while (here < steps - 1 && Ladder::share()->status(Column, here) == Ladder::kTaken) ++here;
  if (steps == 0) return;
  float hidden = list->innerSize().height - list->size().height;
  float above = list->innerSize().height - list->item(here)->box().top();
  if (hidden > 0) list->scrollDown(100 * above / hidden);
}

template <int Column>
void ActivityRewardLayer::fillStep(Widget* row, int step) {
  constexpr int kInARow = 3;
  constexpr float kRow = 62;
  Ladder* ladder = Ladder::share();
  const auto& [need, prizes] = ladder->steps(Column)[step];
  Ladder::Status status = ladder->status(Column, step);
  bool isReached = status == Ladder::kReached;

  write(row->get("Label_Need"),
        FileString::getStringByID(Column == Ladder::kDaysPay ? kDayText : kGemsText, {need}));
  for (int place = 0; place < Ladder::kMostPrizes; ++place) {
    Widget* cell = row->get(numbered("Prize_{}", place));
    cell->setVisible(place < std::ssize(prizes));
    if (!cell->isVisible()) continue;
    showPrize(cell, prizes[place], 46);
    write(cell->get("Label_Count"), grouped(prizes[place].count));  // there is no room for a name
  }
  // A second line of prizes makes the row higher.
  float more = kRow * static_cast<float>(std::max<int>(std::ssize(prizes) - 1, 0) / kInARow);
  row->setSize({row->size().width, row->size().height + more});
  row->get("Img_Pale")->setSize(row->size());
  row->get("Foot")->setPosition(row->get("Foot")->position() - Vec2{0, more});

  int32_t counted = std::min(ladder->counted(Column), need);
  row->get<LoadingBar>("Bar")->setPercent(need > 0 ? static_cast<int>(int64_t{100} * counted / need) : 100);
  write(row->get("Label_Counted"), grouped(counted) + " / " + grouped(need));
  showPicture(row, isReached ? "Img_Kit_Cell_Gold.png" : "Img_Kit_Cell.png");
  row->get("Img_Taken")->setVisible(status == Ladder::kTaken);
  bool isNext = step == 0 || ladder->status(Column, step - 1) != Ladder::kToCome;
  row->get("Img_Pale")->setVisible(status == Ladder::kToCome && !isNext);

  Widget* button = row->get(numbered(kNames[Column].button, 0));
  button->setName(numbered(kNames[Column].button, step + 1));
  showButton(button, status != Ladder::kTaken);
  showPicture(button, isReached ? "Btn_Kit_Green.png" : "Btn_Kit_Blue.png");
  write(button, FileString::getStringByID(isReached ? text::kCollect : kBuyText));
  showDue(button, isReached);
}

template <int Column>
void ActivityRewardLayer::press(int number) {
  constexpr int kEntrance = 12;
  int step = number - 1;
  if (Ladder::share()->status(Column, step) == Ladder::kReached)
    return void(ask(RechargeRequest{Column, step}));
  PanStatisticsHelper::share()->setSub1ID(kEntrance);
  StoreDialog::open(StoreDialog::kGems);
}

void ActivityRewardLayer::given(const RechargeAnswer& answer) {
  Widget* button = get(kNames[answer.column].button, answer.step + 1);
  Vec2 from = root()->toLocal(button->parent()->toScreen(button->position()));
  update();
  rise(root(), from, Ladder::share()->steps(answer.column)[answer.step].prizes);
}

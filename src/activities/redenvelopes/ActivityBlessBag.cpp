#include "activities/redenvelopes/ActivityBlessBag.h"

#include "activities/calendar/HolidayActiveHelper.h"
#include "activities/redenvelopes/ActivityBlessBagHelper.h"
#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "engine/action/Action.h"
#include "engine/animation/Armature.h"
#include "engine/ui/LoadingBar.h"
#include "server/Talk.h"

using namespace engine;

namespace {

constexpr int kWaitsText = 2605;
constexpr int kToComeText = 2606;
constexpr int kAllOpenText = 2607;

constexpr float kTearTime = 0.9f;  // s
constexpr uint8_t kToCome = 90;    // opacity of envelopes still to come

}  // namespace

ActivityBlessBag::ActivityBlessBag() : EventPage("ActivityBlessBag.json") {
  on("Btn_GetBlessBag", &ActivityBlessBag::open);
  hear(&ActivityBlessBag::opened);
}

Armature* ActivityBlessBag::envelope() const {
  return root()->find<Armature>();
}

void ActivityBlessBag::update() {
  constexpr int kMost = ActivityBlessBagHelper::kMostADay;
  constexpr int kNeed = ActivityBlessBagHelper::kNeed;
  ActivityBlessBagHelper* bags = ActivityBlessBagHelper::share();
  int earned = bags->GetTotalBagCount();
  int opened = bags->GetOpenBagCont();
  for (int i = 0; i < kMost; ++i) {
    Widget* bag = get("Img_Bag_{}", i);
    showPicture(bag, i < opened ? "Img_Envelope_Open.png" : "Img_Envelope.png");
    bag->setOpacity(i < earned ? 255 : kToCome);
  }
  int spent = bags->GetBlessBagExpendScore();
  get<LoadingBar>("Bar")->setPercent(static_cast<int>(int64_t{100} * spent / kNeed));
  write(get("Label_Score_Expend"), grouped(spent) + " / " + grouped(kNeed));

  bool waits = opened < earned;
  get("Btn_GetBlessBag")->setTouchable(waits);
  if (won_.empty()) envelope()->play(waits ? "kelingqu" : "bukelingqu");
  int text = waits ? kWaitsText : earned < kMost ? kToComeText : kAllOpenText;
  write(get("Label_Str_0"), FileString::getStringByID(text));
  bool goesOn = HolidayActiveHelper::share()->IsOpenTomorrow(event::kRedEnvelopes);
  get("Label_Str_0")->setVisible(text != kAllOpenText || goesOn);
}

void ActivityBlessBag::open() {
  ask(BlessBagRequest{});
}

void ActivityBlessBag::opened(const BlessBagAnswer& answer) {
  won_ = {answer.prize};
  hold();
  envelope()->play("dakai");
  SoundHelper::sharedEngine()->playEffect(kPaper);
  run(sequence({delay(kTearTime), call({this, &ActivityBlessBag::torn})}));
}

void ActivityBlessBag::torn() {
  celebrate(std::exchange(won_, {}));
}

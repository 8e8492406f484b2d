#include "activities/startime/ActivityStarsTime.h"

#include <algorithm>

#include "activities/startime/ActivityStarsTimeHelper.h"
#include "core/texts/FileString.h"
#include "engine/action/Action.h"
#include "engine/ui/ImageView.h"
#include "engine/ui/LoadingBar.h"
#include "server/Talk.h"

using namespace engine;

using Night = ActivityStarsTimeHelper;

namespace {

constexpr int kNextStarText = 2608;
constexpr int kCatchText = 2609;
constexpr int kAllShoneText = 2610;
constexpr int kExchangedText = 3246;

constexpr const char* kStar = "Img_StarTime_Star.png";
constexpr int kJars = 10;  // pictures, the last one full

}  // namespace

ActivityStarsTime::ActivityStarsTime() : EventPage("ActivityStarsTime.json") {
  on("Btn_StarsTime_{}", &ActivityStarsTime::catchStar);
  on("Btn_Need_{}", &ActivityStarsTime::exchange);
  hear(&ActivityStarsTime::exchanged);
}

void ActivityStarsTime::update() {
  Night* night = Night::share();
  int shining = 0, toCome = 0;
  for (int star = 0; star < Night::kStars; ++star) {
    showStar(star);
    shining += night->GetStarsTimeStatus(star) == Night::kShining;
    toCome += night->GetStarsTimeStatus(star) == Night::kToCome;
  }
  int missing = Night::kNeed - night->GetExpendScore();
  get<LoadingBar>("Bar")->setPercent(toCome == 0 ? 100 : 100 - missing * 100 / Night::kNeed);
  write(get("Label_ExpendScore"), shining > 0 ? FileString::getStringByID(kCatchText)
                                  : toCome == 0
                                      ? FileString::getStringByID(kAllShoneText)
                                      : FileString::getStringByID(kNextStarText, {grouped(missing)}));
  showPrices();
}

void ActivityStarsTime::showStar(int star) {
  constexpr uint8_t kFaint = 45;  // opacity of a star that hasn't come yet
  Night::Status status = Night::share()->GetStarsTimeStatus(star);
  Widget* widget = get("Btn_StarsTime_{}", star);
  widget->setTouchable(status == Night::kShining);
  widget->setOpacity(status == Night::kShining ? 255 : kFaint);
  widget->setVisible(status != Night::kCaught);
  widget->stopAllActions();
  widget->setScale(1);
  if (status == Night::kShining)
    widget->run(forever(sequence({easeSineInOut(scaleTo(0.4f, 1.25f)), easeSineInOut(scaleTo(0.4f, 1))})));
}

void ActivityStarsTime::showPrices() {
  int stars = Night::share()->GetCurrenStars();
  write(get("Label_Now"), stars);
  write(get("Label_Exchange"), FileString::getStringByID(kExchangedText, {Night::share()->GetChangeStars()}));
  int full = std::min(kJars - 1, (stars * (kJars - 1) + Night::kPrices.back() - 1) / Night::kPrices.back());
  showPicture(get("Img_Jar"), "Img_StarTime_Jar_" + std::to_string(full) + ".png");
  for (int prize = 0; prize < static_cast<int>(Night::kPrices.size()); ++prize) {
    Widget* button = get("Btn_Need_{}", prize);
    bool isEnough = stars >= Night::kPrices[prize];
    showUsable(button, isEnough);
    SeaPrizes prizes = Night::prizes(prize);
    for (int i = 0; i < static_cast<int>(prizes.size()); ++i)
      showPrize(get("Cell_{}", prize)->get(numbered("Prize_{}", i)), prizes[i], 56);
  }
}

// The star flies into the jar.
void ActivityStarsTime::catchStar(int star) {
  constexpr float kFlight = 0.5f;  // s
  Night::share()->catchStar(star);
  update();
  ImageView* flying = ImageView::create(kStar);
  flying->setPosition(get("Btn_StarsTime_{}", star)->position());
  root()->add(flying, 5);
  flying->run(spawn({easeSineIn(moveTo(kFlight, get("Img_Jar")->position())), scaleTo(kFlight, 0.3f),
                     rotateBy(kFlight, 360)}));
  flying->run(sequence({delay(kFlight), removeSelf()}));
  get("Img_Jar")->run(sequence({delay(kFlight), scaleTo(0.08f, 1.15f, 0.9f), easeBackOut(scaleTo(0.2f, 1))}));
}

void ActivityStarsTime::exchange(int prize) {
  ask(StarsTimeRequest{prize});
}

void ActivityStarsTime::exchanged(const StarsTimeAnswer& answer) {
  celebrate(answer.won);
}

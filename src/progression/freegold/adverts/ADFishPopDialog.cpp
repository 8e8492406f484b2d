#include "progression/freegold/adverts/ADFishPopDialog.h"

#include <algorithm>

#include "app/bridge/JniSink.h"
#include "app/bridge/ShellCommands.h"
#include "core/DateHelper.h"
#include "core/texts/FileString.h"
#include "engine/base/Clock.h"
#include "engine/base/Scheduler.h"
#include "progression/freegold/adverts/ADPopDialog.h"
#include "progression/freegold/adverts/AdvertisingHelper.h"
#include "rewards/prizes/GetSeaPrizeLayer.h"
#include "server/Talk.h"
#include "ui/LoadDialog.h"
#include "ui/PopDialog.h"

using namespace engine;

namespace {

constexpr int kNewFilmsText = 2086;
constexpr int kFilmsADay = AdvertisingHelper::kGiftFishADay;

int64_t secondsToMidnight() {
  return DateHelper::secondsToMidnight(DateHelper::now());
}

}  // namespace

void ADFishPopDialog::fill() {
  updatePrizeInfo();
  updateTime(0);
  Scheduler::every({this, &ADFishPopDialog::updateTime}, 1);
}

void ADFishPopDialog::leave() {
  JniSink::share()->destoryJniRes(this);
  Dialog::leave();
}

void ADFishPopDialog::updateTime(float) {
  write(get("Label_Time"),
        FileString::getStringByID(kNewFilmsText, {DateHelper::FormatToHour(secondsToMidnight())}));
  if (AdvertisingHelper::share()->CheckActiveInit1()) updatePrizeInfo();
}

void ADFishPopDialog::updatePrizeInfo() {
  int low = 0;
  int high = 0;
  AdvertisingHelper::share()->getADPrizeScoreCount(low, high);
  write(get("Label_Count"), FileString::fill("%d - %d", {low, high}));
  int films = std::min(AdvertisingHelper::share()->getADDoubleTime(), kFilmsADay);
  write(get("Label_Double"), FileString::fill("x2 (%d/%d)", {films, kFilmsADay}));
}

void ADFishPopDialog::watch() {
  LoadDialog::create();
  JniSink::share()->Advertisement({this, &ADFishPopDialog::jniCallback},
                                  FileString::fill("%d,0", {kFishAdvert}));
}

void ADFishPopDialog::jniCallback(int command, const std::string& answer) {
  if (command != ShellCommand::Advert) return;
  LoadDialog::removeLoadLayer();
  if (answer != AdvertAnswer::kWatched) {
    PopDialog::createSimpleMsg(AdvertAnswer::textOf(answer));
    return;
  }
  sendGetPrize(AdvertisingHelper::share()->getADDoubleTime() == kFilmsADay - 1);
  destroy();
}

void ADFishPopDialog::sendGetPrize(bool doubled) {
  int gold = AdvertisingHelper::share()->getADPrizeScore() * (doubled ? 2 : 1);
  ask(AdvertPrizeRequest{kGoldHeapPrize, gold});
  notice::OnGetAdvertisingFish.post();
  GetSeaPrizeLayer* won = GetSeaPrizeLayer::create();
  won->SetSeaPrizeInfo({{kGoldHeapPrize, gold}});
  parent()->add(won);
}

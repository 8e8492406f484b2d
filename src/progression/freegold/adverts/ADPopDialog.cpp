#include "progression/freegold/adverts/ADPopDialog.h"

#include "app/bridge/JniSink.h"
#include "app/bridge/ShellCommands.h"
#include "core/DateHelper.h"
#include "core/texts/FileString.h"
#include "engine/base/Scheduler.h"
#include "progression/freegold/timedbags/TimeBagHelper.h"
#include "ui/LoadDialog.h"
#include "ui/PopDialog.h"

namespace {

constexpr float kHalfStep = 92;  // points

constexpr int kNoAdvertText = 1486;
constexpr int kNotWatchedText = 1487;

}  // namespace

std::string AdvertAnswer::textOf(const std::string& answer) {
  return FileString::getStringByID(answer == kNone ? kNoAdvertText : kNotWatchedText);
}

ADPopDialog::ADPopDialog() : Dialog("ADPopDialog.json") {
  on("Btn_Get", &ADPopDialog::take);
  on("Btn_GetDouble", &ADPopDialog::watch);
}

void ADPopDialog::leave() {
  JniSink::share()->destoryJniRes(this);
  Dialog::leave();
}

void ADPopDialog::fill() {
  // Two prizes stand side by side.
  bool two = prizes_.size() > 1;
  get("Prize_1")->setVisible(two);
  if (two) get("Prize_0")->setPosition(get("Prize_0")->position() - engine::Vec2{kHalfStep, 0});
  for (size_t cell = 0; cell < prizes_.size(); ++cell) {
    showPicture(get("Img_Icon_{}", cell), SeaPrizeLook::of(prizes_[cell].type).picture);
    write(get("AtlasLabel_Count_{}", cell), prizes_[cell].count);
  }
  opened_ = DateHelper::GetWebTime();
  bool isDaily = advert_ == kSignInAdvert || advert_ == kTimedBagAdvert;
  if (isDaily && opened_ != 0) engine::Scheduler::every({this, &ADPopDialog::closeAtMidnight}, 1);
}

void ADPopDialog::closeAtMidnight(float) {
  if (!isWatching_ && !DateHelper::CheckSameDate(opened_, DateHelper::GetWebTime())) destroy();
}

void ADPopDialog::take() {
  takeOnce_();
  destroy();
}

void ADPopDialog::watch() {
  int bags = advert_ == kTimedBagAdvert ? TimeBagHelper::share()->GetRemainTimes() : 0;
  isWatching_ = true;
  LoadDialog::create();
  JniSink::share()->Advertisement({this, &ADPopDialog::jniCallback},
                                  FileString::fill("%d,%d", {advert_, bags}));
}

void ADPopDialog::jniCallback(int command, const std::string& answer) {
  if (command != ShellCommand::Advert) return;
  isWatching_ = false;
  LoadDialog::removeLoadLayer();
  if (answer != AdvertAnswer::kWatched) {
    PopDialog::createSimpleMsg(AdvertAnswer::textOf(answer));
    return;
  }
  takeTwice_();
  destroy();
}

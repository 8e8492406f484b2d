#include "progression/unused/HonorInfoLayer.h"

#include "activities/calendar/HolidayActiveHelper.h"
#include "activities/list/HolidayActiveLayer.h"
#include "core/texts/FileString.h"
#include "progression/tasks/ThroughTaskHelper.h"
#include "progression/titles/HonorHelper.h"
#include "progression/unused/HonorLayer.h"
#include "server/player/UserScoreHelper.h"
#include "ui/PopDialog.h"
#include "ui/Ways.h"

namespace {

constexpr int kFirstHowText = 2063;  // + the title
constexpr int kDaysLeftText = 2072;
constexpr int kClosedText = 2079;

constexpr int kWheel = 6;  // number of the lucky wheel's event

int bestRoom() {
  return ThroughTaskHelper::share()->bestRoom(ownGold());
}

}  // namespace

HonorInfoLayer::HonorInfoLayer() : Dialog("HonorInfoLayer.json") {
  closeBy("Btn_Sure");
  on("Btn_Go", &HonorInfoLayer::go);
}

void HonorInfoLayer::fill() {
  HonorHelper* titles = HonorHelper::share();
  bool isHeld = titles->GetBtnStatus(title_) != HonorHelper::kNotHeld;
  HonorHelper::Progress progress = titles->progressOf(title_);
  showPicture(get("Img_Sign"), HonorLayer::pictureOf(title_));
  write(get("Label_Title"), HonorLayer::nameOf(title_));
  write(get("Label_How"), FileString::getStringByID(kFirstHowText + title_));
  std::string state;
  if (isHeld) {
    state = FileString::getStringByID(kDaysLeftText, {titles->GetBtnLeaveTime(title_)});
  } else if (progress.need > 0) {
    state = FileString::fill("%d/%d", {progress.done, progress.need});
  }
  write(get("Label_State"), state);
  bool leadsSomewhere = title_ != HonorHelper::kAllTitles && title_ != HonorHelper::kSecret;
  showButton(get("Btn_Go"), leadsSomewhere);
}

void HonorInfoLayer::go() {
  if (title_ == HonorHelper::kMatchRank) {
    notice::HonorToMatch.post();
    return Ways::toMatches();
  } else if (title_ != HonorHelper::kZhuanPan) {
    return Ways::toRoom(bestRoom());
  } else if (HolidayActiveHelper::share()->IsOpenHolidayActive(kWheel)) {
    parent()->add(HolidayActiveLayer::create(kWheel));
  } else {
    PopDialog::say(kClosedText);
  }
  destroy();
}

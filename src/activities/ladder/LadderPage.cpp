#include "activities/ladder/LadderPage.h"

#include <algorithm>

#include "core/texts/FileString.h"
#include "engine/ui/ListView.h"
#include "engine/ui/LoadingBar.h"

using namespace engine;

LadderPage::LadderPage(LadderEvent* ladder, int how)
    : EventPage("ActivityLadder.json"), ladder_(ladder), how_(how) {
  on("Btn_Get", &LadderPage::tapped);
}

void LadderPage::update() {
  write(get("Label_Str_0"), FileString::getStringByID(how_));
  int steps = static_cast<int>(ladder_->steps().size());
  setRows("Row_Step", steps, &LadderPage::fillRow);
  int next = 0;
  while (next < steps - 1 && ladder_->status(next) == LadderEvent::kTaken) ++next;
  get<ListView>("ListView_74")
      ->scrollDown(100 - 100.0f * static_cast<float>(next) / static_cast<float>(steps - 1));
}

void LadderPage::fillRow(Widget* row, int number) {
  const LadderStep& step = ladder_->steps()[stepOf(number)];
  LadderEvent::Status status = ladder_->status(stepOf(number));
  showPrize(row, step.prize, 66);
  showPicture(row, status == LadderEvent::kToCome ? "Img_Kit_Cell.png" : "Img_Kit_Cell_Gold.png");
  int32_t counted = std::min(ladder_->counted(), step.need);
  row->get<LoadingBar>("Bar")->setPercent(static_cast<int>(int64_t{100} * counted / step.need));
  write(row->get("Label_Counted"), grouped(counted) + " / " + grouped(step.need));
  showButton(row->get("Btn_Get"), status == LadderEvent::kReached);
  row->get("Img_Taken")->setVisible(status == LadderEvent::kTaken);
}

void LadderPage::celebrateStep(int step) {
  celebrate({ladder_->steps()[step].prize});
}

#include "progression/newplayer/NewPlayResultLayer.h"

#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "progression/newplayer/NewPlayerActiveHelper.h"
#include "progression/vip/CannonWardrobe.h"
#include "rewards/prizes/GetSeaPrizeLayer.h"
#include "server/Talk.h"
#include "ui/OpenOver.h"
#include "ui/PopDialog.h"

using namespace engine;

namespace {

constexpr int kReallyText = 2052;
constexpr int kSumText = 2082;

bool lacksCannon() {
  return !CannonWardrobe::share()->GetIsHaveNewGun(NewPlayerActiveHelper::kPrizeCannon);
}

int goldFor(int days) {
  for (int i = 0; const NewPlayerPrize* prize = NewPlayerActiveHelper::getNewPlayerPrize(i); ++i) {
    if (prize->iDays == days) return prize->iScore;
  }
  return 0;
}

}  // namespace

NewPlayResultLayer::NewPlayResultLayer() : Dialog("NewPlayResultLayer.json") {
  on("Btn_GetPrize", &NewPlayResultLayer::askFirst);
  closeBy("Btn_NewPlay_Close");
  overhear(&NewPlayResultLayer::paid);
}

void NewPlayResultLayer::fill() {
  NewPlayerActiveHelper::share()->CheckTaskFinish();
  wantsCannon_ = lacksCannon();
  for (int day = 0; day < NewPlayerActiveHelper::kDays; ++day) showDay(day);
  showPrize();
}

// The day's first ball with the lucky number has a bright picture.
void NewPlayResultLayer::showDay(int day) {
  NewPlayerActiveHelper* days = NewPlayerActiveHelper::share();
  bool isCounted = false;
  for (int task = 0; task < NewPlayerActiveHelper::kTasksADay; ++task) {
    const NewPlayerInfo* info = days->getNewPlayerInfo(day * NewPlayerActiveHelper::kTasksADay + task);
    bool isDrawn = info->cbStatus == kTaskClaimed;
    bool isLucky = isDrawn && !isCounted && info->iPrizeNum == days->GetMaxSameNum();
    isCounted = isCounted || isLucky;
    Widget* ball = get("Day_{}", day)->get(numbered("Ball_{}", task));
    showPicture(ball, FileString::fill("Img_NewPlayActiveLayer_Ball_%d.png", {!isDrawn  ? 2
                                                                              : isLucky ? 1
                                                                                        : 0}));
    write(ball->get("Label_Ball"), isDrawn ? std::to_string(info->iPrizeNum) : "");
  }
}

void NewPlayResultLayer::showPrize() {
  NewPlayerActiveHelper* days = NewPlayerActiveHelper::share();
  int count = days->GetMaxNumCount();
  write(get("Label_Sum"), FileString::getStringByID(kSumText, {count, days->GetMaxSameNum()}));
  get("Label_Sum")->setVisible(count > 0);
  write(get("Num_Prize"), goldFor(count));
  get("Img_Cannon")->setVisible(count == NewPlayerActiveHelper::kDays && wantsCannon_);
  bool isDue = days->GetTaskFinish() == kFinalDue && goldFor(count) > 0;
  showUsable(get("Btn_GetPrize"), isDue);
}

void NewPlayResultLayer::askFirst() {
  PopDialog::createOkAndCancel(FileString::getStringByID(kReallyText), {this, &NewPlayResultLayer::claim});
}

void NewPlayResultLayer::claim(Node*) {
  ask(NewPlayerPrizeRequest{0, 1});
}

void NewPlayResultLayer::paid(const NewPlayerPrizeAnswer& answer) {
  if (answer.final != 0 && answer.gold > 0) {
    GetSeaPrizeLayer* won = GetSeaPrizeLayer::create();
    won->SetSeaPrizeInfo(answer.prizes());
    openOver(this, won);
  }
  fill();
}

void NewPlayInfoLayer::fill() {
  for (int i = 0; const NewPlayerPrize* prize = NewPlayerActiveHelper::getNewPlayerPrize(i); ++i)
    write(get("Label_Days_{}", i), FileString::getStringByID(text::kDays, {prize->iDays}));
  get("Img_Cannon")->setVisible(lacksCannon());
}

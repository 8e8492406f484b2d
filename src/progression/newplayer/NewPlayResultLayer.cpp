#include "progression/newplayer/NewPlayResultLayer.h"

#include "core/texts/FileString.h"
#include "progression/newplayer/NewPlayerActiveHelper.h"
#include "progression/vip/CannonWardrobe.h"
#include "rewards/prizes/GetSeaPrizeLayer.h"
#include "server/LobbyMessages.h"
#include "ui/OpenOver.h"
#include "ui/PopDialog.h"

using namespace engine;

namespace {

constexpr int kReallyText = 2052;
constexpr int kSumText = 2082;

// As the prize pop-up knows them.
constexpr int32_t kHeapOfGold = 7;
constexpr int32_t kCannonPrize = 43;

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
  on("Btn_GetPrize", &NewPlayResultLayer::ask);
  closeBy("Btn_NewPlay_Close");
}

void NewPlayResultLayer::fill() {
  NewPlayerActiveHelper::share()->CheckTaskFinish();
  wantsCannon_ = lacksCannon();
  for (int day = 0; day < NewPlayerActiveHelper::kDays; ++day) showDay(day);
  showPrize();
}

// The first ball of the day that has the lucky number is a bright one.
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
  write(get("Num_Prize"), goldFor(count));
  get("Img_Cannon")->setVisible(count == NewPlayerActiveHelper::kDays && wantsCannon_);
  bool isDue = days->GetTaskFinish() == kFinalDue && goldFor(count) > 0;
  get("Btn_GetPrize")->setTouchable(isDue);
  get("Btn_GetPrize")->setBright(isDue);
}

void NewPlayResultLayer::ask() {
  PopDialog::createOkAndCancel(FileString::getStringByID(kReallyText), {this, &NewPlayResultLayer::claim});
}

void NewPlayResultLayer::claim(Node*) {
  NewPlayerPrizeRequest request{0, 1};
  sendLobbyData(LobbyRequest::NewPlayerPrize, &request, sizeof request);
}

int NewPlayResultLayer::onLobbyDataEvent(uint16_t id, const void* data, uint16_t size) {
  if (id != LobbyAnswer::NewPlayerPrize || size != sizeof(NewPlayerPrizeAnswer)) return 0;
  const auto& answer = *static_cast<const NewPlayerPrizeAnswer*>(data);
  if (answer.final != 0 && answer.gold > 0) {
    std::vector<SeaPrizeInfo> prizes = {{kHeapOfGold, answer.gold}};
    if (wantsCannon_ && !lacksCannon()) prizes.push_back({kCannonPrize, 1});
    GetSeaPrizeLayer* won = GetSeaPrizeLayer::create();
    won->SetSeaPrizeInfo(prizes);
    openOver(this, won);
  }
  fill();
  return 0;
}

void NewPlayInfoLayer::fill() {
  get("Img_Cannon")->setVisible(lacksCannon());
}

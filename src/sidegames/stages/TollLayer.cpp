#include "sidegames/stages/TollLayer.h"

#include <algorithm>

#include "core/config/ReadIniHelper.h"
#include "core/texts/FileString.h"
#include "engine/base/Text.h"
#include "engine/ui/ScrollView.h"
#include "progression/tasks/ThroughTaskHelper.h"
#include "server/PanStatisticsHelper.h"
#include "server/cannons/RoomPrices.h"
#include "server/sea/FishTollGate.h"
#include "sidegames/dice/GoldenFisheryHelper.h"
#include "sidegames/stages/TollLayerPrize.h"
#include "ui/PopDialog.h"
#include "ui/Ways.h"

using namespace engine;

namespace {

constexpr int kFirst = ThroughTaskHelper::kFirstOfMap;
constexpr int kStages = ThroughTaskHelper::kStages - kFirst + 1;
constexpr float kFirstWindow = 112;
constexpr float kFromWindow = 230;  // to the next

constexpr int kEnteredUse = 5103;  // in the usage counters
enum Text { kClosedText = 68, kDaysText = 2365, kStillClosedText = 2366, kDoneText = 2368 };

// The middle of its window, along the strip.
float placeOf(int stage) {
  return kFirstWindow + kFromWindow * static_cast<float>(stage - kFirst);
}

// Of the fish that the stage asks for.
std::string pictureOfFish(const ThroughTaskInfo& task) {
  const char* file =
      task.iToll <= ThroughTaskHelper::kLastWithOrdinaryFish ? "toll%d_fish.conf" : "toll%d_task.ini";
  ReadIniHelper table;
  FishSpace::SingleFishInfo fish;
  table.ReadFileData(format(file, task.iToll));
  FishSpace::FishConfInfo::ReadFishInfo(table, task.FishType, fish);
  return fish.framePrefix + "_01.png";
}

}  // namespace

TollLayer::TollLayer() : StudioLayer("TollLayer.json") {
  on("Btn_Toll", &TollLayer::chooseStage);
  on("Btn_Prize", &TollLayer::openPrizes);
  notice::TollOpen.listen({this, &TollLayer::onTollOpen});
  notice::GoldenFisheryNewDay.listen({this, &TollLayer::UpdateScollView});
}

void TollLayer::fill() {
  ThroughTaskHelper* tasks = ThroughTaskHelper::share();
  FishSpace::FishTollGate::LoadAllTollGateData();
  tasks->closeOldStages();
  int newest = 0;
  for (int stage = kFirst; stage < kFirst + kStages; ++stage) {
    bool isUsed = tasks->IsTollFinish(stage) && !tasks->CheckGetTollPrize(stage);
    if (tasks->IsTollOpen(stage) && !isUsed) newest = stage;
  }
  UpdateScollView();
  if (newest != 0) scrollTo(newest);
}

void TollLayer::UpdateScollView() {
  setRows("Btn_Toll", kStages, &TollLayer::CreateLockCell);
}

void TollLayer::CreateLockCell(Widget* cell, int number) {
  int stage = kFirst + number;
  ThroughTaskHelper* tasks = ThroughTaskHelper::share();
  const ThroughTaskInfo& task = *tasks->getThroughTaskInfo(stage);
  bool isDone = task.bOpen && tasks->IsTollFinish(stage);
  bool hasPrize = isDone && tasks->CheckGetTollPrize(stage);
  cell->setPosition({placeOf(stage), cell->position().y});

  std::vector<int32_t> seas = FishSpace::FishTollGate::GetTollGateBackID(stage);
  if (!seas.empty()) showPicture(cell->get("Img_Sea"), numbered("Toll_Sea_{}.png", seas.front()));
  cell->get("Img_Shade")->setVisible(!task.bOpen);
  cell->get("Img_Lock")->setVisible(!task.bOpen);
  write(cell->get("Label_Number"), number + 1);

  Widget* fish = cell->get("Img_Fish");
  fish->setVisible(task.bOpen);
  if (task.bOpen) {
    constexpr float kWide = 130;
    showPicture(fish, pictureOfFish(task), kWide);
    fish->setRotation(-90);
  }
  int caught = std::min(task.iCount, task.FishCount);
  write(cell->get("Label_State"), !task.bOpen ? FileString::getStringByID(kStillClosedText)
                                  : isDone    ? FileString::getStringByID(kDoneText)
                                              : format("%d/%d", caught, task.FishCount));
  write(cell->get("Label_Days"),
        task.bOpen && !hasPrize
            ? FileString::getStringByID(kDaysText, {std::max(tasks->getDaysLeft(stage), 1)})
            : "");
  cell->get("Img_Reward")->setVisible(!task.bOpen);
  write(cell->get("Label_Reward"), task.Reward);
  showButton(cell->get("Btn_Prize"), hasPrize);
}

void TollLayer::onTollOpen(int stage) {
  UpdateScollView();
  if (stage != 0) scrollTo(stage);
}

void TollLayer::scrollTo(int stage) {
  auto* strip = get<ScrollView>("ScrollView_6");
  float hidden = strip->innerSize().width - strip->size().width;
  float left = placeOf(stage) - strip->size().width / 2;
  strip->scrollAcross(std::clamp(100 * left / hidden, 0.0f, 100.0f), 1);
}

void TollLayer::chooseStage(int number) {
  if (GoldenFisheryHelper::share()->getIsMoving()) return;
  int stage = kFirst + number;
  if (ThroughTaskHelper::share()->IsTollOpen(stage)) {
    PanStatisticsHelper::share()->useFunction(kEnteredUse, 1);
    return Ways::straightToRoom(stage);
  }
  const LockScene* prices = RoomPrices::getTollChest(static_cast<uint8_t>(stage));
  PopDialog::say(kClosedText, {ThroughTaskHelper::share()->getThroughTaskInfo(stage)->Reward,
                               prices ? prices->minCannon : 0});
}

void TollLayer::openPrizes() {
  parent()->add(TollLayerPrize::create());
}

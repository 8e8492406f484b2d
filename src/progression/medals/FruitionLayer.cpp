#include "progression/medals/FruitionLayer.h"

#include <algorithm>

#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/ui/ListView.h"
#include "engine/ui/LoadingBar.h"
#include "progression/medals/ChestPrizes.h"
#include "progression/medals/FruitionGetPrizeLayer.h"
#include "progression/medals/MedalInfoLayer.h"
#include "progression/medals/MedalLevelHelper.h"
#include "server/PanStatisticsHelper.h"
#include "server/ServerConfig.h"
#include "ui/OpenOver.h"
#include "ui/PopDialog.h"
#include "ui/SocketSink.h"
#include "ui/numbers/GameScoreProxy.h"

using namespace engine;

namespace {

constexpr int kNothingToClaimText = 594;
constexpr int kFirstChestUse = 1401;  // in the usage counters

constexpr Color kTaken = {150, 150, 150};

// MedalInfo::cbStatus
enum Status { kOpen = 0, kFinished = 1, kClaimed = 2 };

// How each kind of task is shown.
struct TaskLook {
  const char* icon;
  int text;
};
constexpr TaskLook kMatchLook = {"TaskIcon_JingJi.png", 436};
constexpr TaskLook kLooks[] = {{},
                               {"TaskIcon_BuHuo.png", 415},
                               {"TaskIcon_DanFa.png", 416},
                               {"TaskIcon_ChongZhi.png", 417},
                               {"TaskIcon_JiNengBao.png", 418},
                               {"TaskIcon_JiNeng.png", 419},
                               {"Img_UserInfo_SkillStop.png", 420},
                               {"TaskIcon_HongBao.png", 421},
                               {"TaskIcon_ZhuanPan.png", 422},
                               {"TaskIcon_QianDao.png", 423},
                               {"TaskIcon_FenXiang.png", 434},
                               {"TaskIcon_OneNet.png", 424},
                               {"TaskIcon_DaSanYuan.png", 425},
                               {"TaskIcon_DaSiXi.png", 426},
                               {"TaskIcon_SameBomb.png", 427},
                               {"TaskIcon_AllBomb.png", 428},
                               {"TaskIcon_QianDao.png", 429},
                               {"TaskIcon_QianDao.png", 430},
                               {"TaskIcon_QianDao.png", 431},
                               {"TaskIcon_JiuJi.png", 432},
                               {"TaskIcon_CiRi.png", 433},
                               {"TaskIcon_AutoFire.png", 435}};

TaskLook lookOf(const MedalInfo& task) {
  if (static_cast<Medal>(task.cbTaskType) != Medal::kMatchRank) {
    return task.cbTaskType < std::size(kLooks) ? kLooks[task.cbTaskType] : TaskLook{};
  }
  // lNeedCount is 10 for each room above the first, plus the place; taking part (place 0) has texts of its
  // own.
  constexpr int kFirstPlaceText = 440;
  int room = task.lNeedCount / 10;
  return {kMatchLook.icon, (task.lNeedCount % 10 == 0 ? kMatchLook.text : kFirstPlaceText) + room};
}

int shownNumber(const MedalInfo& task) {
  Medal kind = static_cast<Medal>(task.cbTaskType);
  if (kind == Medal::kGoldBought) return task.lNeedCount * 10;
  if (kind == Medal::kMatchRank) return std::max(task.lNeedCount % 10, 1);
  return task.lNeedCount;
}

}  // namespace

FruitionLayer::FruitionLayer() : Dialog("FruitionLayer.json") {
  closeBy("Btn_Back");
  on("Btn_Tab_{}", &FruitionLayer::selectTab);
  on("Btn_TodayScore{}", &FruitionLayer::openChest);
  on("Btn_Help", &FruitionLayer::showMedals);
  on("Btn_Task", &FruitionLayer::claim);
  on("Btn_FinishAll", &FruitionLayer::claimAll);
  hear(&FruitionLayer::opened);
}

void FruitionLayer::fill() {
  MedalLevelHelper* medals = MedalLevelHelper::share();
  medals->turnToToday();
  // Opens the first tab with a prize to take.
  for (int tab = kTabs - 1; tab >= 0; --tab) {
    if (medals->CheckGetMedalTaskPrize(tab)) tab_ = tab;
  }
  update();
}

void FruitionLayer::leave() {
  MedalLevelHelper::share()->SetSendFinish(false);
  if (SocketSink::g_pSocketSink) SocketSink::g_pSocketSink->UpdateFreeFlag();
  Dialog::leave();
}

void FruitionLayer::update() {
  updateMedal();
  updateChests();
  updateTasks();
}

void FruitionLayer::updateMedal() {
  MedalLevelHelper* medals = MedalLevelHelper::share();
  int level = medals->getMedalLevel();
  showPicture(get("FruitionIcon"), FileString::fill("Medal%d.png", {level}));
  write(get("FruitionName"), FileString::getStringByID(text::kFirstMedalName + level));
  write(get("FruitionScore"), medals->getMedalScore(kOwnChair));
  write(get("TodayFruitionScore"), medals->getTodayMedalScore());
}

void FruitionLayer::updateChests() {
  MedalLevelHelper* medals = MedalLevelHelper::share();
  const auto& needed = ServerConfig::share()->GetScoreCfg().iTodayFrutionScore;
  int from = 0;  // where the bar before this chest begins
  for (int chest = 0; chest < MedalLevelHelper::kChests; ++chest) {
    int percent = (medals->getTodayMedalScore() - from) * 100 / std::max(needed[chest] - from, 1);
    get<LoadingBar>("ProGress{}", chest + 1)->setPercent(std::clamp(percent, 0, 100));
    from = needed[chest];

    Widget* button = get("Btn_TodayScore{}", chest);
    bool isTaken = medals->CheckGetTodayTaskPrize(chest);
    bool isDue = !isTaken && medals->checkTodayMedal(chest);
    button->setTouchable(!isTaken);
    button->setColor(isTaken ? kTaken : Color());
    write(get("Label_Need_{}", chest), needed[chest]);
    showDue(button, isDue);
  }
  bool waits = medals->isPrizeWaiting();
  showDue(get("Btn_FinishAll"), waits);
  get("Btn_FinishAll")->setBright(waits);
}

// Finished tasks come first, then the open ones, then those whose prize was claimed.
void FruitionLayer::updateTasks() {
  MedalLevelHelper* medals = MedalLevelHelper::share();
  tasks_.clear();
  for (int status : {kFinished, kOpen, kClaimed}) {
    for (int row = 0; row < MedalLevelHelper::kTasks; ++row) {
      if (medals->isListed(row, tab_) && medals->getMedalInfo(row)->cbStatus == status) tasks_.push_back(row);
    }
  }
  setRows("Row_Task", tasks_.size(), &FruitionLayer::fillTask);
  chooseOne(root(), "Btn_Tab_{}", tab_);
  for (int tab = 0; tab < kTabs; ++tab) {
    showDot(get("Btn_Tab_{}", tab), medals->CheckGetMedalTaskPrize(tab));
  }
}

void FruitionLayer::fillTask(Widget* row, int number) {
  const MedalInfo& task = *MedalLevelHelper::share()->getMedalInfo(tasks_[number]);
  TaskLook look = lookOf(task);
  if (look.icon) showPicture(row->get("Img_Icon"), look.icon);
  write(row->get("Label_Task"), FileString::getStringByID(look.text, {shownNumber(task)}));
  write(row->get("Num_Prize"), task.lMedalPrize);
  showButton(row->get("Btn_Task"), task.cbStatus == kFinished);
  row->get("Label_Open")->setVisible(task.cbStatus == kOpen);
  row->get("Img_Done")->setVisible(task.cbStatus == kClaimed);
}

void FruitionLayer::selectTab(int tab) {
  tab_ = tab;
  updateTasks();
  get<ListView>("ListView_Tasks")->scrollDown(0);
}

void FruitionLayer::openChest(int chest) {
  FruitionGetPrizeLayer* prizes = FruitionGetPrizeLayer::create();
  prizes->SetPrizeDex(chest);
  openOver(this, prizes);
}

void FruitionLayer::showMedals() {
  openOver(this, MedalInfoLayer::create());
}

void FruitionLayer::claim(int row) {
  if (row < 0 || row >= static_cast<int>(tasks_.size())) return;
  MedalLevelHelper::share()->FinishMedalTaskPrize(tasks_[row]);
  update();
}

void FruitionLayer::claimAll() {
  MedalLevelHelper* medals = MedalLevelHelper::share();
  bool any = false;
  for (int row = 0; row < MedalLevelHelper::kTasks; ++row) {
    if (!medals->isOffered(row) || medals->getMedalInfo(row)->cbStatus != kFinished) continue;
    medals->FinishMedalTaskPrize(row);
    any = true;
  }
  update();  // even without a prize: a new day may have begun since the page was filled
  if (any) return Touches::endQuickTaps();  // a second tap would find nothing, or open a chest
  for (int chest = 0; chest < MedalLevelHelper::kChests; ++chest) {
    if (medals->checkTodayMedal(chest)) return openChest(chest);
  }
  PopDialog::say(kNothingToClaimText);
}

void FruitionLayer::opened(const MedalChestAnswer& answer) {
  update();
  if (answer.gold > 0) GameScoreProxy::share()->flyScore(GameScoreProxy::ownScore(), answer.gold, true);
  PanStatisticsHelper::share()->useFunction(kFirstChestUse + answer.chest, answer.gold);
}

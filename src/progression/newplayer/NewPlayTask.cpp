#include "progression/newplayer/NewPlayTask.h"

#include <algorithm>

#include "core/DateHelper.h"
#include "core/texts/FileString.h"
#include "engine/base/Scheduler.h"
#include "engine/ui/ListView.h"
#include "engine/ui/LoadingBar.h"
#include "progression/newplayer/NewPlayTaskHelper.h"
#include "rewards/prizes/GetSeaPrizeLayer.h"
#include "server/PanStatisticsHelper.h"
#include "server/Talk.h"
#include "ui/OpenOver.h"

using namespace engine;

namespace {

enum Status { kOpen = 0, kFinished = 1, kPaid = 2 };
constexpr int kFirstTaskText = 3040;
constexpr int kFirstUse = 40000;  // + the task's own number, in the usage counters

// Calls `visit` with the numbers of a type's groups, or of a group's tasks.
template <class Visit>
void each(int first, int count, Visit visit) {
  for (int i = first; i < first + count; ++i) visit(i);
}

std::vector<int> tasksOf(int type, int status) {
  using Chain = NewPlayTaskHelper;
  std::vector<int> tasks;
  each(Chain::getiNewPlayTaskType(type, 0), Chain::getiNewPlayTaskType(type, 1), [&](int group) {
    each(Chain::getiNewPlayTaskCount(group, 0), Chain::getiNewPlayTaskCount(group, 1), [&](int task) {
      if (Chain::share()->getTaskStatus(task) == status) tasks.push_back(task);
    });
  });
  return tasks;
}

}  // namespace

NewPlayTask::NewPlayTask() : Dialog("NewPlayTask.json") {
  closeBy("Btn_Exit");
  on("Btn_Task_{}", &NewPlayTask::showType);
  on("Btn_Get", &NewPlayTask::take);
}

void NewPlayTask::fill() {
  NewPlayTaskHelper* chain = NewPlayTaskHelper::share();
  if (!chain->getIsStartNewPlayTask()) return Scheduler::once({this, &NewPlayTask::closeByItself}, 0);
  int type = 0;
  while (type < NewPlayTaskHelper::kTypes && !chain->isDoneNewPlayTask(type, true)) ++type;
  showType(type % NewPlayTaskHelper::kTypes);
  Scheduler::every({this, &NewPlayTask::countDown}, 1);
  countDown(0);
}

void NewPlayTask::countDown(float) {
  constexpr int64_t kDay = 24 * 3600;
  int64_t left = NewPlayTaskHelper::share()->getCountDown() - DateHelper::GetWebTime();
  if (left <= 0) return destroy();
  write(get("Label_Left"), FileString::fill("%d + ", {left / kDay}) + DateHelper::FormatToHour(left % kDay));
}

void NewPlayTask::showType(int type) {
  type_ = type;
  tasks_.clear();
  for (int status : {kFinished, kOpen, kPaid}) {
    std::vector<int> tasks = tasksOf(type, status);
    tasks_.insert(tasks_.end(), tasks.begin(), tasks.end());
  }
  setRows("Row_Task", tasks_.size(), &NewPlayTask::fillTask);
  get<ListView>("ListView_TaskInfo")->scrollDown(0);
  chooseOne(root(), "Btn_Task_{}", type);
  for (int i = 0; i < NewPlayTaskHelper::kTypes; ++i)
    showDot(get("Btn_Task_{}", i), NewPlayTaskHelper::share()->isDoneNewPlayTask(i, true));
}

void NewPlayTask::fillTask(Widget* row, int place) {
  NewPlayTaskHelper* chain = NewPlayTaskHelper::share();
  int task = tasks_[place];
  NewPlayTaskInfo info = chain->getNewPlayTaskInfo(task);
  int status = chain->getTaskStatus(task);
  int done = status == kOpen ? chain->getDoneInfo(info.TaskType) : info.TaskCount;
  showPicture(row->get("Img_TaskIcon"), FileString::fill("Icon_NewPlayTask_%d.png", {info.TaskType}));
  write(row->get("Img_TaskWard"), FileString::getStringByID(kFirstTaskText + info.TaskType));
  write(row->get("Label_Progress"), FileString::fill("%d/%d", {done, info.TaskCount}));
  row->get<LoadingBar>("Progress")
      ->setPercent(
          static_cast<int>(std::clamp<int64_t>(int64_t{done} * 100 / std::max(info.TaskCount, 1), 0, 100)));
  std::string picture;
  float scale = 1;
  chain->getPrizeIconInfo(task, picture, scale);
  showPicture(row->get("Img_PrizeIcon"), picture);
  write(row->get("AtlasLabel_PrizeCount"), info.PrizeCount);
  row->get("Btn_Get")->setVisible(status != kOpen);
  showUsable(row->get("Btn_Get"), status == kFinished);
}

void NewPlayTask::take(int place) {
  NewPlayTaskHelper* chain = NewPlayTaskHelper::share();
  if (place < 0 || place >= static_cast<int>(tasks_.size())) return;
  int task = tasks_[place];
  if (chain->getTaskStatus(task) != kFinished) return;
  chain->getPrize(task);
  NewPlayTaskInfo info = chain->getNewPlayTaskInfo(task);
  ask(ChainTaskPrizeRequest{info.PrizeType, info.PrizeCount});
  PanStatisticsHelper::share()->useFunction(kFirstUse + info.UploadType, info.UploadValue);

  GetSeaPrizeLayer* won = GetSeaPrizeLayer::create();
  won->SetSeaPrizeInfo({info.prize()});
  openOver(this, won);
  showType(type_);
  notice::UpdateNewPlayTask.post();
}

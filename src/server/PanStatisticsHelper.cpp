#include "server/PanStatisticsHelper.h"

#include "app/bridge/JniSink.h"
#include "core/Counter.h"
#include "core/saved/SavedFiles.h"
#include "engine/base/Scheduler.h"
#include "engine/base/Text.h"
#include "server/ServerConfig.h"

namespace {

constexpr float kSaveInterval = 5;
constexpr size_t kMostCounters = 2;  // with more, all are put aside for an upload
constexpr int kUploadRequest = 10;

using Counters = std::map<int32_t, PanStatisticsInfo>;

void merge(Counters& sum, const PanStatisticsInfo& counter) {
  PanStatisticsInfo& total = sum[counter.iType];
  total.iType = counter.iType;
  addTo(total.iCount, counter.iCount);
  addTo(total.iScore, counter.iScore);
}

void merge(Counters& sum, const Counters& counters) {
  for (const auto& [type, counter] : counters) merge(sum, counter);
}

}  // namespace

PanStatisticsHelper* PanStatisticsHelper::share() {
  static PanStatisticsHelper* helper = nullptr;
  if (!helper) {
    helper = new PanStatisticsHelper;
    helper->retain();
  }
  return helper;
}

PanStatisticsHelper::PanStatisticsHelper() : file_(saved::kPanStatistics, [this] { return state(); }) {
  int interval = ServerConfig::sharedCfg().PanStatistics;
  if (interval > 0)
    engine::Scheduler::every({this, &PanStatisticsHelper::onTimer}, static_cast<float>(interval));
  engine::Scheduler::every({this, &PanStatisticsHelper::onTimer2}, kSaveInterval);
  load();
}

void PanStatisticsHelper::comeRoom(int type) {
  useFunction(type, 0);
  if (counters_.size() > kMostCounters) onTimer(0);
}

void PanStatisticsHelper::addScore(int type, int score) {
  merge(counters_, PanStatisticsInfo{type, 0, score});
}

void PanStatisticsHelper::useFunction(int type, int score) {
  merge(counters_, PanStatisticsInfo{type, 1, score});
}

std::string PanStatisticsHelper::getPayEntrance() const {
  return engine::format("%d_%d_%d", mainId_, sub1Id_, sub2Id_);
}

void PanStatisticsHelper::CallBackAsyncHttpRes(const std::string&, const std::string&, int requestId,
                                               int code) {
  if (requestId != kUploadRequest) return;
  if (code != 0) merge(counters_, pending_);
  pending_.clear();
  if (code == 0) save();
}

void PanStatisticsHelper::onTimer(float) {
  merge(pending_, counters_);
  counters_.clear();
}

void PanStatisticsHelper::load() {
  for (const Json::Value& each : json::loadState(file_.name())) {
    int32_t type = json::number32(each, "iType");
    counters_[type] = {type, json::number32(each, "iCount"), json::number(each, "iScore")};
  }
}

void PanStatisticsHelper::save() {
  if (!counters_.empty() || !pending_.empty()) file_.save();
}

Json::Value PanStatisticsHelper::state() const {
  Counters sum = counters_;
  merge(sum, pending_);
  Json::Value all(Json::arrayValue);
  for (const auto& [type, counter] : sum) {
    Json::Value each;
    each["iType"] = type;
    each["iCount"] = counter.iCount;
    each["iScore"] = static_cast<Json::Int64>(counter.iScore);
    each["imei"] = JniSink::share()->getIDFA();
    all.append(each);
  }
  return all;
}

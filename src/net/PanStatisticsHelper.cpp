#include "net/PanStatisticsHelper.h"

#include "engine/base/Text.h"

PanStatisticsHelper* PanStatisticsHelper::share() {
  static PanStatisticsHelper* helper = nullptr;
  if (!helper) {
    helper = new PanStatisticsHelper;
    helper->retain();
  }
  return helper;
}

void PanStatisticsHelper::comeRoom(int type) {
  useFunction(type, 0);
}

void PanStatisticsHelper::addScore(int type, int score) {
  PanStatisticsInfo& counter = counters_[type];
  counter.iType = type;
  counter.iScore += score;
}

void PanStatisticsHelper::useFunction(int type, int score) {
  addScore(type, score);
  ++counters_[type].iCount;
}

std::string PanStatisticsHelper::getPayEntrance() const {
  return engine::format("%d_%d_%d", mainId_, sub1Id_, sub2Id_);
}

void PanStatisticsHelper::CallBackAsyncHttpRes(const std::string&, const std::string&, int, int) {}

#include "activities/unused/phoneprize/ActivityYarvelPopRank.h"

#include "activities/unused/phoneprize/YarvelKeys.h"
#include "rewards/news/NewInformationLayer.h"

namespace {

constexpr int kTitleText = 2775;

}  // namespace

ActivityYarvelPopRank::ActivityYarvelPopRank()
    : RankList("ActivityRanks.json", kTitleText, kYarvelKeys, kYarvelRankRequest) {
  closeBy("Btn_Close", &ActivityYarvelPopRank::closeForNews);
}

void ActivityYarvelPopRank::answered(const Json::Value& answer) {
  showRanks(json::list(answer["data"], "dataList"), {});
}

void ActivityYarvelPopRank::closeForNews() {
  NewInformationLayer* news = NewInformationLayer::create();
  news->SetEnter(NewInformationLayer::kTextAlone);
  parent()->add(news);
  destroy();
}

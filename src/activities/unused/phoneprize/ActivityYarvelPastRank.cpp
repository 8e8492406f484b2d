#include "activities/unused/phoneprize/ActivityYarvelPastRank.h"

#include "activities/unused/phoneprize/ActivityYarvelHelper.h"
#include "activities/unused/phoneprize/YarvelKeys.h"

using namespace engine;

namespace {

constexpr int kTitleText = 2781;

}  // namespace

ActivityYarvelPastRank::ActivityYarvelPastRank()
    : RankList("ActivityYarvelPastRank.json", kTitleText, kYarvelKeys, kYarvelRankRequest) {
  on("Btn_Day", &ActivityYarvelPastRank::choose);
  notice::UpdateYarvelPastRank.listen({this, &ActivityYarvelPastRank::showDay});
}

void ActivityYarvelPastRank::fill() {
  RankList::fill();
  choose(0);
}

void ActivityYarvelPastRank::fillDay(Widget* row, int day) {
  write(row, ActivityYarvelHelper::share()->GetDateByDex(day));
  showUsable(row, day != day_);
}

void ActivityYarvelPastRank::choose(int day) {
  day_ = day;
  setRows("Btn_Day", ActivityYarvelHelper::share()->GetPastRankCount(), &ActivityYarvelPastRank::fillDay);
  showDay();
}

void ActivityYarvelPastRank::showDay() {
  Json::Value kept = ActivityYarvelHelper::share()->pastRank(day_);
  if (!kept.isObject()) {
    ActivityYarvelHelper::share()->AsyncGetPastRank(day_);
    return showRanks({}, {});
  }
  answered(kept);
}

void ActivityYarvelPastRank::answered(const Json::Value& answer) {
  const Json::Value& data = answer["data"];
  Json::Value own;
  own[kYarvelKeys.place] = json::number32(data, "ranking");
  own[kYarvelKeys.points] = json::number32(data, "integral");
  showRanks(json::list(data, "dataList"), own);
}

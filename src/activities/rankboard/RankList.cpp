#include "activities/rankboard/RankList.h"

#include <algorithm>
#include <cstdlib>

#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "progression/profile/UserHeadLayer.h"
#include "progression/profile/UserInfoHelper.h"
#include "ui/PopDialog.h"

using namespace engine;

namespace {

constexpr size_t kMost = 1000;
constexpr int kNotRankedText = 2762;

}  // namespace

void RankList::fill() {
  write(get("Label_Title"), FileString::getStringByID(title_));
  showRanks({}, {});
}

void RankList::CallBackAsyncHttpRes(const std::string& data, const std::string&, int requestId, int code) {
  if (requestId != requestId_ || !root()) return;
  if (code != 0) return PopDialog::say(text::kNoConnection);
  Json::Value answer = json::parse(data);
  if (answer.isObject()) answered(answer);
}

void RankList::showRanks(const Json::Value& ranks, const Json::Value& own) {
  ranks_.assign(ranks.begin(), ranks.end());
  if (ranks_.size() > kMost) ranks_.resize(kMost);
  setRows("Row_Rank", ranks_.size(), &RankList::fillRow);
  get("Label_None")->setVisible(ranks_.empty());
  UserInfoHelper* user = UserInfoHelper::share();
  show(get("Img_Self"), own, user->look(), user->GetNickName());
}

void RankList::fillRow(Widget* row, int number) {
  const Json::Value& player = ranks_[number];
  int64_t look = std::abs(json::number(player, keys_.look) % 1000);
  std::string name = json::text(player, "nickName");
  constexpr int kBoys = UserInfoHelper::kBoys;
  int head = std::min(static_cast<int>(look % kBoys), UserInfoHelper::kHeads - 1);
  show(row, player, look < kBoys ? head : kBoys + head, UserInfoHelper::isClean(name) ? name : "***");
}

void RankList::show(Widget* row, const Json::Value& player, int look, const std::string& name) {
  constexpr int kOnThePodium = 3;
  int place = json::number32(player, keys_.place);
  write(row->get("Label_Place"),
        place > 0 ? std::to_string(place) : FileString::getStringByID(kNotRankedText));
  showPicture(row, place > 0 && place <= kOnThePodium ? "Img_Kit_Cell_Gold.png" : "Img_Kit_Cell.png");
  showPicture(row->get("Img_Head"), UserHeadLayer::pictureOf(look));
  write(row->get("Label_Name"), name);
  write(row->get("Label_Points"), FileString::getStringByID(keys_.text, {json::number(player, keys_.points),
                                                                         json::number(player, keys_.times)}));
}

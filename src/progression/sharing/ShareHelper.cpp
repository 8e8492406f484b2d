#include "progression/sharing/ShareHelper.h"

#include <algorithm>
#include <string>

#include "core/DateHelper.h"
#include "core/Days.h"
#include "core/saved/LocalDataHelper.h"
#include "core/saved/SavedFiles.h"
#include "core/texts/TextTools.h"
#include "engine/base/Text.h"

ShareHelper* ShareHelper::share() {
  static auto* helper = new ShareHelper;
  return helper;
}

ShareHelper::ShareHelper() : dayFile_(saved::kShareDay, {{"m_lDay", &m_lDay}}) {
  dayFile_.load();
  constexpr size_t kFields = 3;
  std::string text = LocalDataHelper::getShareInfo();
  auto fields = split(text, '|');
  for (size_t i = 0; i + kFields <= fields.size(); i += kFields) {
    shares_.push_back(
        {numberAt(fields[i]), static_cast<uint8_t>(numberAt(fields[i + 1])), numberAt(fields[i + 2])});
  }
  LoadCards();
}

void ShareHelper::LoadCards() {
  constexpr size_t kCardFields = 5;
  constexpr size_t kUsedFields = 3;
  std::string text = LocalDataHelper::getWeiCard();
  auto fields = split(text, '|');
  for (size_t i = 0; i + kCardFields <= fields.size(); i += kCardFields) {
    cards_.push_back({{std::string(fields[i]), std::string(fields[i + 1]), std::string(fields[i + 2])},
                      {numberAt(fields[i + 3]), numberAt(fields[i + 4])}});
  }
  text = LocalDataHelper::getUseCard();
  fields = split(text, '|');
  for (size_t i = 0; i + kUsedFields <= fields.size(); i += kUsedFields) {
    usedCards_.push_back(
        {std::string(fields[i]), static_cast<uint8_t>(numberAt(fields[i + 1])), numberAt(fields[i + 2])});
  }
}

int ShareHelper::GetUseCount(uint8_t kind) const {
  return static_cast<int>(std::count_if(usedCards_.begin(), usedCards_.end(), [kind](const UseCard& card) {
    return card.cbKind == kind && (kind == 0 || (kind == 1 && DateHelper::CheckSameDate(card.lTime)));
  }));
}

int ShareHelper::getShareCount(uint8_t type) {
  if (Days::hasBegun(m_lDay, DateHelper::now(), dayFile_)) {
    for (ShareInfo& share : shares_) share = {0, share.cbShareType, m_lDay};
    saveShares();
  }
  auto share = std::find_if(shares_.begin(), shares_.end(),
                            [type](const ShareInfo& each) { return each.cbShareType == type; });
  return share == shares_.end() ? 0 : share->iShareCount;
}

void ShareHelper::saveShareInfo(int type) {
  getShareCount(static_cast<uint8_t>(type));  // forgets yesterday's shares
  bool isKnown = false;
  for (ShareInfo& share : shares_) {
    if (share.cbShareType != type) continue;
    ++share.iShareCount;
    isKnown = true;
  }
  if (!isKnown) shares_.push_back({1, static_cast<uint8_t>(type), m_lDay});
  saveShares();
}

void ShareHelper::saveShares() const {
  std::string text;
  for (const ShareInfo& share : shares_) {
    text += engine::format("%d|%d|%d|", share.iShareCount, share.cbShareType, share.lShareTime);
  }
  LocalDataHelper::setShareInfo(text);
}

int ShareHelper::getShareGold(uint8_t type) const {
  return type == kFriend ? 10000 : type == 2 ? 100 : type == kTimeline ? 500 : 0;
}

int ShareHelper::getShareLimit(uint8_t type) const {
  return type == kFriend || type == 2 ? 1 : type == kTimeline ? 10 : 0;
}

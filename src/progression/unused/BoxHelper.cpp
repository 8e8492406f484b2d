#include "progression/unused/BoxHelper.h"

#include <algorithm>
#include <limits>

#include "core/Counter.h"
#include "core/DateHelper.h"
#include "core/Days.h"
#include "core/saved/SavedFiles.h"
#include "engine/base/Random.h"

namespace {

constexpr int kFirstNeed = 500;  // experience

// How much gold a box holds: at least `least`, and less than `below`.
struct Gold {
  int least;
  int below;
};
constexpr Gold kGold[BoxHelper::kKinds] = {{100, 200}, {400, 600}, {1000, 2000}};

}  // namespace

BoxHelper* BoxHelper::share() {
  static auto* helper = new BoxHelper;
  return helper;
}

BoxHelper::BoxHelper()
    : m_iExpMax(kFirstNeed),
      file_(saved::kBox, {{"m_iKeyNum0", &keys_[0]},
                          {"m_iKeyNum1", &keys_[1]},
                          {"m_iKeyNum2", &keys_[2]},
                          {"m_strDay", &m_strDay},
                          {"m_iExpMax", &m_iExpMax},
                          {"m_iExp", &m_iExp},
                          {"m_iType", &m_iType},
                          {"m_bFinish", &m_bFinish}}) {
  file_.load();
  m_iExpMax = std::max(m_iExpMax, 1);
  m_iType = std::clamp(m_iType, 0, kKinds - 1);
  int64_t now = DateHelper::GetWebTime();
  if (now == 0 && m_strDay.empty()) now = DateHelper::GetSystemSecond();
  if (Days::hasBegun(m_strDay, now, file_)) beginDay();
}

void BoxHelper::beginDay() {
  m_iExpMax = kFirstNeed;
  m_iExp = 0;
  m_bFinish = false;
  m_iType = randType();
  file_.save();
}

int BoxHelper::randType() {
  int drawn = engine::Random::below(100);
  return drawn < 60 ? 0 : drawn < 90 ? 1 : 2;
}

bool BoxHelper::addExp(int experience) {
  if (m_bFinish) return true;
  addTo(m_iExp, experience);
  m_bFinish = m_iExp >= m_iExpMax;
  if (m_bFinish) m_iType = randType();
  file_.save();
  return m_bFinish;
}

int BoxHelper::getProgress() const {
  return static_cast<int>(std::min<int64_t>(int64_t{m_iExp} * 100 / m_iExpMax, 100));
}

bool BoxHelper::receiveBox(int& gold, int& kind) {
  if (!m_bFinish || (m_iType > 0 && keys_[m_iType] < 1)) return false;
  if (m_iType > 0) --keys_[m_iType];
  kind = m_iType;
  gold = kGold[kind].least + engine::Random::below(kGold[kind].below - kGold[kind].least);
  m_bFinish = false;
  m_iExp = 0;
  addTo(m_iExpMax, m_iExpMax);
  file_.save();
  return true;
}

void BoxHelper::addKey(int kind, int count) {
  if (kind < 0 || kind >= kKinds) return;
  addTo(keys_[kind], count);
  file_.save();
}

#include "progression/unused/ShareInvitation.h"

#include "core/DateHelper.h"
#include "core/saved/LocalDataHelper.h"
#include "core/texts/TextTools.h"
#include "engine/base/Text.h"

namespace {

constexpr int kSharesADay = 3;

}  // namespace

void ShareInvitation::SaveShared(bool shared) {
  LocalDataHelper::setTodayShareData(engine::format("%d|%d", shared, DateHelper::now()));
}

bool ShareInvitation::CheckTodayShare() {
  std::string text = LocalDataHelper::getTodayShareData();
  auto fields = split(text, '|');
  return fields.size() == 2 && numberAt(fields[0]) != 0 && DateHelper::CheckSameDate(numberAt(fields[1]));
}

bool ShareInvitation::CheckTodayShareTimes() {
  return numberAt(LocalDataHelper::getTodayShareTimesData()) < kSharesADay;
}

void ShareInvitation::SaveTodayShareTimes() {
  SetPopShareTime();
  LocalDataHelper::setTodayShareTimesData(
      std::to_string(numberAt(LocalDataHelper::getTodayShareTimesData()) + 1));
}

bool ShareInvitation::CheckPopShare() {
  return !CheckTodayShare() && CheckTodayShareTimes() && !DateHelper::CheckSameHalfHour(m_lPopShareTime);
}

void ShareInvitation::SetPopShareTime() {
  m_lPopShareTime = DateHelper::now();
}

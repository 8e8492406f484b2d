#include "room/unused/boss/BossTestPanel.h"

#include <algorithm>

#include "core/texts/FileString.h"
#include "engine/ui/TextField.h"
#include "sidegames/boss/BossHelper.h"

using namespace engine;

namespace {

constexpr int kSumText = 2283;
constexpr int kFewest = 2;  // signs in a match

std::string ratioField(int skill, int count) {
  return "TextField_" + NumberToChar(skill) + "_" + NumberToChar(count);
}

std::string lineOf(const std::map<int64_t, int>& tally) {
  std::string line;
  for (auto [number, times] : tally) line += NumberToChar(number) + ": " + grouped(times) + "    ";
  return line;
}

}  // namespace

BossTestPanel::BossTestPanel() : Dialog("BossUIGameLayer_0.json") {
  on("Btn_BossUIGame_State", &BossTestPanel::run);
}

void BossTestPanel::fill() {
  for (int skill = 0; skill < BossPlan::kSkills; ++skill) {
    for (int count = kFewest; count <= BossPlan::kColumn; ++count)
      write(get(ratioField(skill, count)), BossPlan::GetRepayRatio(skill, count));
  }
}

int64_t BossTestPanel::written(const std::string& field) const {
  return std::max<int64_t>(longNumberAt(get<TextField>(field)->text()), 0);
}

void BossTestPanel::run() {
  for (Tally* tally : {&matches_, &signs_, &hasMatch_, &scores_}) tally->clear();
  int64_t stake = written("TextField_Score");
  for (int64_t plans = written("TextField_Num"); plans > 0; --plans) count(stake);
  UpdateSkillShootInfo();
}

void BossTestPanel::count(int64_t stake) {
  BossPlan plan = BossHelper::share()->dealPlan();
  int64_t score = -stake;
  for (const BossGameShootInfo& match : plan.matches)
    score += written(ratioField(match.skill, match.count)) * stake / 100;
  ++matches_[static_cast<int64_t>(plan.matches.size())];
  ++hasMatch_[plan.matches.empty() ? 0 : 1];
  ++scores_[score];
  if (!plan.matches.empty()) ++signs_[plan.matches.back().count];
}

void BossTestPanel::UpdateSkillShootInfo() {
  int64_t sum = 0;
  for (auto [score, times] : scores_) sum += score * times;
  write(get("Label_Matches"), lineOf(matches_));
  write(get("Label_Signs"), lineOf(signs_));
  write(get("Label_HasMatch"), lineOf(hasMatch_));
  write(get("Label_Scores"), lineOf(scores_));
  write(get("Label_Sum"), FileString::getStringByID(kSumText, {grouped(sum)}));
}

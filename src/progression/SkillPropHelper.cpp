#include "progression/SkillPropHelper.h"

SkillPropHelper::SkillPropHelper() : file_("SkillPropHelper.dat", [] { return Json::Value(); }) {}

SkillPropHelper* SkillPropHelper::share() {
  static auto* helper = new SkillPropHelper;
  return helper;
}

int SkillPropHelper::GetSkillCount(int) const {
  return {};
}

void SkillPropHelper::SetSkill(int, int) {}

void SkillPropHelper::AddSkill(int) {}

void SkillPropHelper::UseSkill(int) {}

void SkillPropHelper::AddSkillPackge(int) {}

int SkillPropHelper::GetPropCount(PropType) const {
  return {};
}

void SkillPropHelper::AddProp(PropType, int) {}

bool SkillPropHelper::UseProp(PropType) {
  return {};
}

void SkillPropHelper::SetProp(PropType, int) {}

const PropInfo& SkillPropHelper::GetPropInfo(int) const {
  static PropInfo none{};
  return none;
}

int SkillPropHelper::GetPropTypeCount() const {
  return {};
}

void SkillPropHelper::AddLotterySeaScore(int) {}

void SkillPropHelper::load() {}

Json::Value SkillPropHelper::state() const {
  return {};
}

void SkillPropHelper::skillsAdded() {}

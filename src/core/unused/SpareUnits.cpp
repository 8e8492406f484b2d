// Nothing in the game calls this: tasks, things and telephone numbers, kept for whoever wants them.

#include <algorithm>

#include "core/CGlobalUnits.h"
#include "core/config/IniStore.h"
#include "core/texts/TextTools.h"
#include "engine/base/Random.h"

namespace {

// The entry whose member has that value, or null.
template <class List, class Member, class Value>
auto* entryOf(List& list, Member member, Value value) {
  auto entry =
      std::find_if(list.begin(), list.end(), [&](const auto& each) { return each.*member == value; });
  return entry == list.end() ? nullptr : &*entry;
}

}  // namespace

int32_t CGlobalUnits::getUID() {
  int32_t id = 0;
  GetValueConf(id, "UID", "userinfo.ini", "INFO", "0");
  if (id != 0) return id;
  constexpr int kDigits = 9;
  for (int i = 0; i < kDigits; ++i) id = id * 10 + engine::Random::below(10);
  SetValueConf(id, "UID", "userinfo.ini", "INFO");
  return id;
}

void CGlobalUnits::AddTask(uint16_t id, const std::string& name, const std::string& description, uint8_t kind,
                           int32_t goal, int32_t value) {
  EveryTaskDef* task = GetTask(id);
  if (!task) task = &tasks_.emplace_back();
  task->id = id;
  task->name = name;
  task->description = description;
  task->kind = kind;
  task->goal = goal;
  task->value = value;
}

EveryTaskDef* CGlobalUnits::GetTask(uint16_t id) {
  return entryOf(tasks_, &EveryTaskDef::id, id);
}

int CGlobalUnits::GetTaskIndex(uint16_t id) const {
  const EveryTaskDef* task = entryOf(tasks_, &EveryTaskDef::id, id);
  return task ? static_cast<int>(task - tasks_.data()) : -1;
}

EveryTaskDef* CGlobalUnits::GetTaskByIndex(int index) {
  return index >= 0 && index < GetTaskCount() ? &tasks_[index] : nullptr;
}

bool CGlobalUnits::UpdateTaskStatus(uint16_t id, uint8_t status, int32_t count) {
  EveryTaskDef* task = GetTask(id);
  if (!task) return false;
  task->status = status;
  task->count = count;
  return CheckTaskFinish(id);
}

bool CGlobalUnits::CheckTaskFinish(uint16_t id) {
  EveryTaskDef* task = GetTask(id);
  if (!task || (task->status != 1 && task->status != 2)) return false;
  task->count = task->goal;
  return task->status == 1;
}

void CGlobalUnits::AddPropsInfo(uint16_t id, const std::string& name, int32_t first, int32_t second) {
  props_.push_back({id, name, first, second});
}

const PropsInfo* CGlobalUnits::GetPropsInfo(uint16_t id) const {
  return entryOf(props_, &PropsInfo::id, id);
}

const PropsInfo* CGlobalUnits::GetPropsInfoByIndex(uint16_t index) const {
  return index < props_.size() ? &props_[index] : nullptr;
}

void CGlobalUnits::AddMobileContacts(const std::string& text) {
  if (!contacts_.empty()) return;
  constexpr size_t kPhoneDigits = 11;
  std::vector<std::string_view> fields = split(text, ',');
  for (size_t i = 1; i < fields.size(); i += 2) {
    if (fields[i].size() != kPhoneDigits) continue;
    contacts_.push_back({std::string(fields[i - 1]), std::string(fields[i])});
  }
}

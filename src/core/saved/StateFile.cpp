#include "core/saved/StateFile.h"

#include <utility>

#include "engine/files/Files.h"

namespace {

// How each kind of field is read and written.
void read(const Json::Value& state, const char* key, int32_t* value) {
  *value = json::number32(state, key, *value);
}
void read(const Json::Value& state, const char* key, bool* value) {
  *value = json::flag(state, key, *value);
}
void read(const Json::Value& state, const char* key, std::string* value) {
  *value = json::text(state, key, *value);
}
template <class T>
void read(const Json::Value& state, const char* key, std::span<T> row) {
  json::readRow(state, key, row);
}

template <class T>
Json::Value written(const T* value) {
  return *value;
}
template <class T>
Json::Value written(std::span<T> row) {
  return json::row(row);
}

Json::Value stateOf(const std::vector<StateField>& fields) {
  Json::Value state;
  for (const StateField& field : fields) {
    state[field.key] = std::visit([](auto value) { return written(value); }, field.value);
  }
  return state;
}

void forgetDebts(Json::Value& state) {
  if (state.isNumeric() && state.asDouble() < 0) state = 0;
  if (!state.isObject() && !state.isArray()) return;
  for (Json::Value& each : state) forgetDebts(each);
}

}  // namespace

StateFile::StateFile(std::string name, std::vector<StateField> fields, json::Scramble scramble)
    : name_(std::move(name)),
      fields_(std::move(fields)),
      make_([this] { return stateOf(fields_); }),
      scramble_(scramble) {}

StateFile::StateFile(std::string name, std::function<Json::Value()> make, json::Scramble scramble)
    : name_(std::move(name)), make_(std::move(make)), scramble_(scramble) {}

bool StateFile::exists() const {
  return engine::Files::exists(engine::Files::writablePath() + name_);
}

Json::Value StateFile::load() {
  Json::Value state = json::loadState(name_, scramble_);
  forgetDebts(state);
  for (const StateField& field : fields_) {
    std::visit([&](auto value) { read(state, field.key.c_str(), value); }, field.value);
  }
  return state;
}

void StateFile::save() {
  if (due_) return;
  due_ = true;
  json::saveState(
      name_,
      [this] {
        due_ = false;
        return make_();
      },
      scramble_);
}

void StateFile::turnTo(std::string name) {
  if (due_) {
    auto asItIsNow = [state = make_()] { return state; };
    json::saveState(name_, asItIsNow, scramble_);
  }
  due_ = false;
  name_ = std::move(name);
}

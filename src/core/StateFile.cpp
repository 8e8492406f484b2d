#include "core/StateFile.h"

#include <utility>

#include "engine/files/Files.h"

StateFile::StateFile(std::string name, std::function<Json::Value()> make, json::Scramble scramble)
    : name_(std::move(name)), make_(std::move(make)), scramble_(scramble) {}

bool StateFile::exists() const {
  return engine::Files::exists(engine::Files::writablePath() + name_);
}

Json::Value StateFile::load() {
  return json::loadState(name_, scramble_);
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

#include "core/StateFile.h"

#include <utility>

#include "core/Json.h"

StateFile::StateFile(std::string name, std::function<Json::Value()> make)
    : name_(std::move(name)), make_(std::move(make)) {}

Json::Value StateFile::load() {
  return json::loadState(name_);
}

void StateFile::save() {
  if (due_) return;
  due_ = true;
  json::saveState(name_, [this] {
    due_ = false;
    return make_();
  });
}

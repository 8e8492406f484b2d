#pragma once

#include <json/value.h>

#include <functional>
#include <string>

#include "core/Json.h"

// The file in which one of the game's features keeps its state.
//
// At full fire the features change a hundred times a second, so asking to save costs no more than a look at a
// flag; the file is written at most once a second.
class StateFile {
 public:
  // `make` gives the state as it is when the file is written; it must stay callable to the end of the run.
  StateFile(std::string name, std::function<Json::Value()> make, json::Scramble scramble = nullptr);
  StateFile(const StateFile&) = delete;

  bool exists() const;
  // What the last run left; null when there is nothing, or nothing of use.
  Json::Value load();
  void save();

 private:
  std::string name_;
  std::function<Json::Value()> make_;
  json::Scramble scramble_;
  bool due_ = false;  // the next writing will see the newest state anyway
};

#pragma once

#include <json/value.h>

#include <functional>
#include <span>
#include <string>
#include <variant>
#include <vector>

#include "core/saved/Json.h"

// One value of a feature's state, and its name in the file.
struct StateField {
  std::string key;
  std::variant<int32_t*, bool*, std::string*, std::span<int32_t>, std::span<bool>> value;
};

// The file in which one of the game's features keeps its state.
//
// At full fire the features change a hundred times a second, so asking to save costs no more than a look at a
// flag; the file is written at most once a second.
class StateFile {
 public:
  // load() fills the fields. save() has them written a little later, as they are then; they must live to the
  // end of the run.
  StateFile(std::string name, std::vector<StateField> fields, json::Scramble scramble = nullptr);
  // For a state of another shape: `make` returns it, and the caller of load() reads it.
  StateFile(std::string name, std::function<Json::Value()> make, json::Scramble scramble = nullptr);
  StateFile(const StateFile&) = delete;

  const std::string& name() const { return name_; }
  bool exists() const;
  // What the last run left; null when there is nothing, or nothing of use. A field that is missing there
  // keeps its value. A number below 0 is read as 0.
  Json::Value load();
  void save();
  // Goes on in another file. What is still to be written goes to the old one, as it is now.
  void turnTo(std::string name);

 private:
  std::string name_;
  std::vector<StateField> fields_;
  std::function<Json::Value()> make_;
  json::Scramble scramble_;
  bool due_ = false;  // a save is on its way, and will write the newest state
};

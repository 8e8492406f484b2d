#pragma once

#include <string>

#include "engine/base/Object.h"
#include "engine/files/Outline.h"

namespace engine {

class Widget;

// The movements that a layout brings along: how its widgets come in, sway and leave. They are written in the
// layout itself and play on the newest living root of that file, while it is on the stage.
class Timelines {
 public:
  // Returns whether the timeline started. `ended` is called once, when it has run to its end: not if it
  // didn't start, was stopped, or repeats for ever. A timeline that plays already starts anew.
  static bool play(const std::string& layout, const std::string& name, const Handler<>& ended = {});
  static void stop(const std::string& layout, const std::string& name);
  static bool isPlaying(const std::string& layout, const std::string& name);

  // Gives a layout's root the timelines among the lines of its file.
  static void read(Outline& file, Widget* root);
};

}  // namespace engine

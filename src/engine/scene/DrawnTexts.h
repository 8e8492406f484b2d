#pragma once

#include <string>
#include <vector>

#include "engine/base/Geometry.h"

namespace engine {

class Node;

// A text as it stood on the screen.
struct DrawnText {
  const Node* owner = nullptr;  // the node that shows it
  std::string text;
  Rect box;            // of its letters, on the screen
  float letters = 1;   // their size, as a share of what was asked for: a text shrinks to fit its room
  bool isCut = false;  // it doesn't fit even when it has shrunk
};

// Notes the texts of a frame, to check that each of them has enough room in every language.
class DrawnTexts {
 public:
  // For a widget that draws a label of its own: texts drawn while this exists belong to the widget.
  class By {
   public:
    explicit By(const Node& owner);
    ~By();

   private:
    bool isOutermost_;
  };

  static void watch(bool on);
  static bool isWatched();
  static void note(const Node& label, DrawnText text);
  // The texts noted since the last call.
  static std::vector<DrawnText> take();
};

}  // namespace engine

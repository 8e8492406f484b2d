#pragma once

#include <functional>
#include <string>

namespace engine {

// The game's texts by number, for the layouts and armatures that name them so.
class NumberedTexts {
 public:
  static void setSource(std::function<std::string(int number)> source);
  // Without a source the number itself.
  static std::string find(int number);
};

}  // namespace engine

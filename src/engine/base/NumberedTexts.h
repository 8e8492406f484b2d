#pragma once

#include <functional>
#include <string>

namespace engine {

// The game's texts by number, for layouts and armatures, which have only the numbers.
class NumberedTexts {
 public:
  static void setSource(std::function<std::string(int number)> source);
  // Returns the number itself as long as there is no source.
  static std::string find(int number);
};

}  // namespace engine

#pragma once

#include <cstdint>
#include <string>

namespace engine {

// Small values by key, kept from one start to the next. A change shows at once and is saved by itself.
class KeyValueStore {
 public:
  static std::string text(const std::string& key, const std::string& missing = "");
  static bool flag(const std::string& key, bool missing = false);
  static int32_t number(const std::string& key, int32_t missing = 0);

  static void setText(const std::string& key, const std::string& value);
  static void setFlag(const std::string& key, bool value);
  static void setNumber(const std::string& key, int32_t value);

  // Saves, and reads the file as the next start will.
  static void reopen();
};

}  // namespace engine

#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <string_view>

// Reads text in ini form. All settings, configuration and data files of that form come through here.
//
//   # a comment
//   [section]
//   key = value
class IniText {
 public:
  // The text has to outlive the reader.
  explicit IniText(std::string_view text);

  // Goes on to the next section or entry; false at the end.
  bool next();
  bool isSection() const { return isSection_; }
  std::string_view section() const { return section_; }
  // In a line without "=", which only some files allow, key and value are both the whole line.
  std::string_view key() const { return key_; }
  std::string_view value() const { return value_; }
  bool hasValue() const { return hasValue_; }

  // All values of a text, by section and key. The first of a name counts.
  static std::map<std::string, std::map<std::string, std::string>> values(std::string_view text);
  // One value of a text. `out` stays as it is when there is none.
  static void GetValueStr(std::string& out, std::string_view key, std::string_view section,
                          std::string_view text);
  static int32_t GetValueInt(std::string_view key, std::string_view section, std::string_view text);

 private:
  std::string_view rest_;
  std::string_view section_, key_, value_;
  bool isSection_ = false;
  bool hasValue_ = false;
};

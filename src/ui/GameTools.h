#pragma once

#include <cstdint>
#include <string>
#include <string_view>

// Small operations that all screens share.
class GameTools {
 public:
  // Texts that outlive the game, by key. Features use LocalDataHelper, which names the keys.
  static void SaveDataByKey(const std::string& key, const std::string& value);
  static std::string LoadDataByKey(const std::string& key);

  static std::string NumberToChar(int64_t number);
  // Answers whether there was one.
  static bool CharToNumber(std::string_view text, int64_t& number);

  // A value out of a text in ini form. `out` stays as it is when there is none.
  static void GetValueStr(std::string& out, std::string_view key, std::string_view section,
                          std::string_view text);
  static int32_t GetValueInt(std::string_view key, std::string_view section, std::string_view text);
  // The same out of a resource.
  static void GetFileValueStr(std::string& out, std::string_view key, const std::string& file,
                              std::string_view section);
  static int32_t GetFileValueInt(std::string_view key, const std::string& file, std::string_view section);

  // Without tabs, line ends and blanks at that end.
  static std::string_view ltrim(std::string_view text);
  static std::string_view rtrim(std::string_view text);
};

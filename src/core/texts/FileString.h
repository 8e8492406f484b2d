#pragma once

#include <cstdint>
#include <initializer_list>
#include <string>
#include <variant>

// What the player reads, in the player's language, and the channel through which the game came to the player.
class FileString {
 public:
  // The language the player chose, or the one the game was shipped with.
  static int getLanguageByFile();
  static void setLanguageByFileName(int language);
  // The number of the text table for that language.
  static int getCountryByFile();
  static int getChannelByFile();

  // Always UTF-8. What a language's table lacks comes in English; empty when there is no such text at all.
  static std::string getStringByID(int id);
  // The same with its place-holders ("%d", "%s", ...) filled in order, large numbers as "500,000". A
  // place-holder without a value stays as it is, so a wrong text can't do harm.
  using Value = std::variant<int64_t, std::string>;
  static std::string getStringByID(int id, std::initializer_list<Value> values);
  // The same in English, for places that can't show the letters of other languages.
  static std::string getEnglish(int id, std::initializer_list<Value> values);
  // Fills any text in the same way, numbers as plain digits.
  static std::string fill(const std::string& text, std::initializer_list<Value> values);

  // A text for the player from a configuration file, which has either the text itself or its number.
  static std::string translated(const std::string& written);

  // The name of the file with the news for this channel and language.
  static std::string getNoticeString();
};

#pragma once

#include <string>
#include <string_view>

// Turns texts stored in the Chinese double-byte encoding into UTF-8.
class GbkToUtf8 {
 public:
  // What is UTF-8 already stays as it is.
  static std::string ConvertGBKToUtf8(std::string_view text);
  // For texts that are known to be in the old encoding: some of them look like UTF-8.
  static std::string ConvertKnownGBK(std::string_view text);
  // False for plain ASCII, too, which the conversion leaves unchanged.
  static bool IsTextUTF8(std::string_view text);
};

#pragma once

#include <string>
#include <string_view>

// Turns texts stored in the Chinese double-byte encoding into UTF-8. What is UTF-8 already stays as it is.
class GbkToUtf8 {
 public:
  static std::string ConvertGBKToUtf8(std::string_view text);
  // Plain ASCII answers no; the conversion leaves it unchanged.
  static bool IsTextUTF8(std::string_view text);
};

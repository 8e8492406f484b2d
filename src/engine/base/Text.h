#pragma once

#include <string>

namespace engine {

// A text put together as printf does it. The format is always one of the program's own, never a text from a
// file.
std::string format(const char* form, ...) __attribute__((format(printf, 1, 2)));

// The characters of a UTF-8 text. Invalid bytes become U+FFFD, the replacement character.
std::u32string fromUtf8(const std::string& text);
std::string toUtf8(const std::u32string& characters);

}  // namespace engine

#pragma once

#include <string>

namespace engine {

// A text put together as printf does it. The format is always one of the program's own, never a text from a
// file.
std::string format(const char* form, ...) __attribute__((format(printf, 1, 2)));

}  // namespace engine

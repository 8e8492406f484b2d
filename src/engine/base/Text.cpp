#include "engine/base/Text.h"

#include <cstdarg>
#include <cstdio>

namespace engine {

std::string format(const char* form, ...) {
  va_list args;
  va_start(args, form);
  va_list again;
  va_copy(again, args);
  int length = std::vsnprintf(nullptr, 0, form, args);
  va_end(args);
  std::string text(length > 0 ? length : 0, '\0');
  std::vsnprintf(text.data(), text.size() + 1, form, again);
  va_end(again);
  return text;
}

}  // namespace engine

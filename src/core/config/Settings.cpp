#include "core/config/Settings.h"

#include <cstdlib>
#include <map>
#include <mutex>

#include "core/config/IniText.h"
#include "core/texts/TextTools.h"
#include "engine/base/Log.h"
#include "engine/files/Files.h"

namespace {

constexpr const char* kFile = "lumaroke/conf/Settings.ini";

std::map<std::string, std::string> readAll() {
  std::map<std::string, std::string> values;
  std::string text = engine::Files::read(engine::Files::root() + kFile);
  if (text.empty()) engine::Log::error("%s is missing: no service can be reached", kFile);
  for (IniText ini(text); ini.next();) {
    if (ini.isSection() || !ini.hasValue()) continue;
    values[std::string(ini.section()) + '.' + std::string(ini.key())] = ini.value();
  }
  return values;
}

std::mutex guard;  // of the values

std::map<std::string, std::string>& values() {
  static auto* all = new std::map<std::string, std::string>(readAll());
  return *all;
}

}  // namespace

std::string Settings::text(const std::string& name) {
  std::lock_guard lock(guard);
  auto entry = values().find(name);
  return entry == values().end() ? "" : entry->second;
}

int64_t Settings::number(const std::string& name) {
  std::string value = text(name);
  if (value.starts_with("0x")) return std::strtoll(value.c_str(), nullptr, 16);
  return longNumberAt(value);
}

void Settings::set(const std::string& name, const std::string& value) {
  std::lock_guard lock(guard);
  values()[name] = value;
}

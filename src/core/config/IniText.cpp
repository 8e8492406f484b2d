#include "core/config/IniText.h"

#include <algorithm>

#include "core/texts/TextTools.h"

IniText::IniText(std::string_view text) : rest_(text) {
  constexpr std::string_view kByteOrderMark = "\xEF\xBB\xBF";
  if (rest_.starts_with(kByteOrderMark)) rest_.remove_prefix(kByteOrderMark.size());
}

bool IniText::next() {
  while (!rest_.empty()) {
    auto endsLine = [](char letter) { return letter == '\n' || letter == '\r'; };
    size_t end = std::find_if(rest_.begin(), rest_.end(), endsLine) - rest_.begin();
    std::string_view line = trimmed(rest_.substr(0, end));
    rest_.remove_prefix(std::min(end + 1, rest_.size()));
    if (line.empty() || line[0] == '#') continue;
    isSection_ = line[0] == '[';
    if (isSection_) {
      section_ = line.substr(1, line.find(']') - 1);
      return true;
    }
    size_t equals = line.find('=');
    hasValue_ = equals != std::string_view::npos;
    key_ = trimmed(line.substr(0, equals));
    value_ = hasValue_ ? trimmed(line.substr(equals + 1)) : line;
    return true;
  }
  return false;
}

std::map<std::string, std::map<std::string, std::string>> IniText::values(std::string_view text) {
  std::map<std::string, std::map<std::string, std::string>> all;
  std::map<std::string, std::string>* section = nullptr;  // null in a section whose name came before
  for (IniText ini(text); ini.next();) {
    if (ini.isSection()) {
      auto [place, isNew] = all.try_emplace(std::string(ini.section()));
      section = isNew ? &place->second : nullptr;
    } else if (section && ini.hasValue()) {
      section->try_emplace(std::string(ini.key()), ini.value());
    }
  }
  return all;
}

void IniText::GetValueStr(std::string& out, std::string_view key, std::string_view section,
                          std::string_view text) {
  bool inside = false;
  for (IniText ini(text); ini.next();) {
    if (ini.isSection()) {
      if (inside) return;  // only the first section of that name counts
      inside = ini.section() == section;
    } else if (inside && ini.hasValue() && ini.key() == key) {
      out = ini.value();
      return;
    }
  }
}

int32_t IniText::GetValueInt(std::string_view key, std::string_view section, std::string_view text) {
  std::string value;
  GetValueStr(value, key, section, text);
  return numberAt(value);
}

#include "ui/GameTools.h"

#include <algorithm>
#include <charconv>

#include "core/saved/Base64.h"
#include "core/texts/TextTools.h"
#include "engine/files/Files.h"
#include "engine/files/KeyValueStore.h"

namespace {

constexpr const char* kWhite = "\t\n\r ";

std::string_view trimmedAround(std::string_view text) {
  return GameTools::ltrim(GameTools::rtrim(text));
}

}  // namespace

void GameTools::SaveDataByKey(const std::string& key, const std::string& value) {
  engine::KeyValueStore::setText(key, base64_encode(value));
}

std::string GameTools::LoadDataByKey(const std::string& key) {
  return base64_decode(engine::KeyValueStore::text(key));
}

std::string GameTools::NumberToChar(int64_t number) {
  return std::to_string(number);
}

bool GameTools::CharToNumber(std::string_view text, int64_t& number) {
  text = ltrim(text);
  if (text.starts_with('+')) text.remove_prefix(1);
  return std::from_chars(text.data(), text.data() + text.size(), number).ec == std::errc();
}

void GameTools::GetValueStr(std::string& out, std::string_view key, std::string_view section,
                            std::string_view text) {
  bool inside = false;
  while (!text.empty()) {
    size_t end = std::min(text.find('\n'), text.size());
    std::string_view line = trimmedAround(text.substr(0, end));
    text.remove_prefix(std::min(end + 1, text.size()));
    if (line.starts_with('[')) {
      if (inside) return;
      inside = line.substr(1, line.find(']') - 1) == section;
    } else if (size_t equals = line.find('='); inside && equals != std::string_view::npos) {
      if (rtrim(line.substr(0, equals)) != key) continue;
      out = ltrim(line.substr(equals + 1));
      return;
    }
  }
}

int32_t GameTools::GetValueInt(std::string_view key, std::string_view section, std::string_view text) {
  std::string value;
  GetValueStr(value, key, section, text);
  return numberAt(value);
}

void GameTools::GetFileValueStr(std::string& out, std::string_view key, const std::string& file,
                                std::string_view section) {
  GetValueStr(out, key, section, engine::Files::read(file));
}

int32_t GameTools::GetFileValueInt(std::string_view key, const std::string& file, std::string_view section) {
  return GetValueInt(key, section, engine::Files::read(file));
}

std::string_view GameTools::ltrim(std::string_view text) {
  return text.substr(std::min(text.find_first_not_of(kWhite), text.size()));
}

std::string_view GameTools::rtrim(std::string_view text) {
  return text.substr(0, text.find_last_not_of(kWhite) + 1);
}

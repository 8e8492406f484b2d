#include "core/texts/FileString.h"

#include <algorithm>
#include <map>

#include "core/saved/Json.h"
#include "core/saved/SavedFiles.h"
#include "core/texts/GbkToUtf8.h"
#include "core/texts/TextTools.h"
#include "engine/base/Text.h"
#include "engine/files/Files.h"

namespace {

constexpr int kLanguageOfBrokenFile = 2;
constexpr int kEnglish = 3;
constexpr int kThai = 5;
constexpr int kEnglishTable = 3;
constexpr int kTables[] = {0, 3, 2, 3, 4, 5, 6, 3, 4, 9, 3, 3, 3, 3, 3, 3, 3, 3, 3, 3, 3, 4, 4, 4};

Json::Value readResource(const std::string& name) {
  return json::parse(engine::Files::read(name));
}

bool isLanguage(int number) {
  return number >= 0 && number < static_cast<int>(std::size(kTables));
}

// The texts of one table, as they stand in its file.
struct TextTable {
  std::string path;
  Json::Value texts;
  bool isUtf8 = false;
};

// Screens ask for dozens of texts at once, so each table is kept as long as it comes from the same file.
const TextTable& readTable(int number) {
  static std::map<int, TextTable> tables;
  std::string path = engine::Files::fullPath(engine::format("string%d.json", number));
  TextTable& table = tables[number];
  if (table.path == path) return table;
  std::string bytes = engine::Files::read(path);
  // A file in plain ASCII may still have other characters, as escapes: "caf\\u00e9".
  bool isPlain = std::none_of(bytes.begin(), bytes.end(), [](char sign) { return (sign & 0x80) != 0; });
  table = {path, json::parse(bytes), isPlain || GbkToUtf8::IsTextUTF8(bytes)};
  return table;
}

// `plain`: returns the text as it is stored, without converting it to UTF-8.
std::string textIn(int number, int id, bool plain) {
  const TextTable& table = readTable(number);
  std::string text = json::text(table.texts, std::to_string(id).c_str());
  return table.isUtf8 || plain ? text : GbkToUtf8::ConvertKnownGBK(text);
}

// Pads a value as its place-holder wants it: "%02d", "%-8s". `form` is what stands between "%" and the
// letter.
std::string widened(std::string value, std::string_view form) {
  constexpr int kWidest = 64;
  size_t digits = std::min(form.find_first_not_of("-+#0"), form.size());
  std::string_view flags = form.substr(0, digits);
  size_t width = static_cast<size_t>(std::min(numberAt(form.substr(digits)), kWidest));
  if (value.size() >= width) return value;
  size_t missing = width - value.size();
  if (flags.find('-') != std::string_view::npos) return value + std::string(missing, ' ');
  if (flags.find('0') == std::string_view::npos) return std::string(missing, ' ') + value;
  return value.insert(value.starts_with('-') ? 1 : 0, missing, '0');
}

// Puts the values into the place-holders; `written` turns a number into text.
std::string filled(const std::string& text, std::initializer_list<FileString::Value> values,
                   std::string (*written)(int64_t)) {
  constexpr const char* kModifiers = "-+#0123456789.lhqjzt";
  constexpr std::string_view kKinds = "diufsc";
  std::string result;
  auto value = values.begin();
  for (size_t i = 0; i < text.size(); ++i) {
    size_t kind = text[i] == '%' ? text.find_first_not_of(kModifiers, i + 1) : std::string::npos;
    if (kind == std::string::npos) {
      result += text[i];
    } else if (text[kind] == '%' && kind == i + 1) {
      result += '%';
      i = kind;
    } else if (kKinds.find(text[kind]) == std::string_view::npos || value == values.end()) {
      result += text[i];
    } else {
      const int64_t* number = std::get_if<int64_t>(value);
      result += widened(number ? written(*number) : std::get<std::string>(*value),
                        std::string_view(text).substr(i + 1, kind - i - 1));
      ++value;
      i = kind;
    }
  }
  return result;
}

}  // namespace

int FileString::getLanguageByFile() {
  std::string chosen = engine::Files::read(engine::Files::writablePath() + saved::kNewLanguage);
  if (!chosen.empty()) {
    Json::Value value = json::parse(chosen);
    if (!value.isObject()) return kLanguageOfBrokenFile;
    int language = json::number32(value, "language", kEnglish);
    return isLanguage(language) ? language : kEnglish;
  }
  int shipped = json::number32(readResource("Language.json"), "language", -1);
  if (!isLanguage(shipped)) return kEnglish;
  setLanguageByFileName(shipped);
  return shipped;
}

void FileString::setLanguageByFileName(int language) {
  json::saveState(saved::kNewLanguage, [language] {
    Json::Value value;
    value["language"] = language;
    return value;
  });
}

int FileString::getCountryByFile() {
  return kTables[getLanguageByFile()];
}

int FileString::getChannelByFile() {
  return json::number32(readResource("Channel.json"), "channel");
}

std::string FileString::getStringByID(int id) {
  int language = getLanguageByFile();
  std::string text = textIn(kTables[language], id, language == kThai);
  return text.empty() ? textIn(kEnglishTable, id, false) : text;
}

std::string FileString::getStringByID(int id, std::initializer_list<Value> values) {
  return filled(getStringByID(id), values, grouped);
}

std::string FileString::getEnglish(int id, std::initializer_list<Value> values) {
  return filled(textIn(kEnglishTable, id, false), values, grouped);
}

std::string FileString::fill(const std::string& text, std::initializer_list<Value> values) {
  return filled(text, values, NumberToChar);
}

std::string FileString::translated(const std::string& written) {
  bool isNumber = !written.empty() && written.find_first_not_of("0123456789") == std::string::npos;
  return isNumber ? getStringByID(numberAt(written)) : GbkToUtf8::ConvertGBKToUtf8(written);
}

std::string FileString::getNoticeString() {
  Json::Value channel = readResource("Channel.json");
  if (!channel.isObject() || !channel.isMember("channel")) return "NoticeString.txt";
  return engine::format("NoticeString%d_%d.txt", json::number32(channel, "channel"), getCountryByFile());
}

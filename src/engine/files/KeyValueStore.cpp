#include "engine/files/KeyValueStore.h"

#include <charconv>
#include <cinttypes>
#include <map>
#include <sstream>

#include "engine/base/Text.h"
#include "engine/files/Files.h"

namespace engine {
namespace {

// One entry a line: key, tab, value. Tabs, line ends and backslashes are written as \t, \n and \\. The first
// line has no key; its value is the digest of all that follows, so that a truncated file is noticed.
constexpr const char* kFileName = "KeyValues.txt";

struct Store {
  std::string path;  // where the values come from; empty before the first use
  std::map<std::string, std::string> values;
};

Store& store() {
  static auto* all = new Store;
  return *all;
}

std::string escaped(const std::string& text) {
  std::string result;
  for (char c : text) {
    if (c == '\\') {
      result += "\\\\";
    } else if (c == '\n') {
      result += "\\n";
    } else if (c == '\t') {
      result += "\\t";
    } else {
      result += c;
    }
  }
  return result;
}

std::string unescaped(const std::string& text) {
  std::string result;
  for (size_t i = 0; i < text.size(); ++i) {
    if (text[i] != '\\' || i + 1 == text.size()) {
      result += text[i];
      continue;
    }
    char c = text[++i];
    result += c == 'n' ? '\n' : c == 't' ? '\t' : c;
  }
  return result;
}

// FNV-1a, as a line.
std::string digestOf(std::string_view text) {
  uint64_t digest = 0xcbf29ce484222325;
  for (char c : text) digest = (digest ^ static_cast<uint8_t>(c)) * 0x100000001b3;
  return format("\t%016" PRIx64 "\n", digest);
}

std::string written() {
  std::string text;
  for (const auto& [key, value] : store().values) text += escaped(key) + '\t' + escaped(value) + '\n';
  return digestOf(text) + text;
}

// Removes the digest from the text. Files of older games have none; they count as whole if they end with a
// line end.
bool isWhole(std::string& text) {
  if (!text.starts_with('\t')) return text.ends_with('\n');
  std::string digest = text.substr(0, text.find('\n') + 1);
  text.erase(0, digest.size());
  return digest == digestOf(text);
}

void load(const std::string& path) {
  store().path = path;
  store().values.clear();
  std::string text = Files::read(path);
  bool damaged = Files::exists(path) && !isWhole(text);
  std::istringstream lines(text);
  for (std::string line; std::getline(lines, line);) {
    size_t tab = line.find('\t');
    if (tab == std::string::npos || lines.eof()) {  // an entry without its end may be half a value
      damaged = true;
    } else {
      store().values[unescaped(line.substr(0, tab))] = unescaped(line.substr(tab + 1));
    }
  }
  if (!damaged) return;
  Files::keepAside(path);
  if (!store().values.empty()) Files::write(path, written());
}

std::map<std::string, std::string>& values() {
  std::string path = Files::writablePath() + kFileName;
  if (store().path != path) load(path);
  return store().values;
}

}  // namespace

std::string KeyValueStore::text(const std::string& key, const std::string& missing) {
  auto entry = values().find(key);
  return entry == values().end() ? missing : entry->second;
}

bool KeyValueStore::flag(const std::string& key, bool missing) {
  return text(key, missing ? "true" : "false") == "true";
}

int32_t KeyValueStore::number(const std::string& key, int32_t missing) {
  std::string digits = text(key);
  int32_t value = 0;
  auto [end, problem] = std::from_chars(digits.data(), digits.data() + digits.size(), value);
  return problem == std::errc() && end == digits.data() + digits.size() && !digits.empty() ? value : missing;
}

void KeyValueStore::setText(const std::string& key, const std::string& value) {
  auto [entry, added] = values().try_emplace(key, value);
  if (!added && entry->second == value) return;
  entry->second = value;
  Files::writeLater(store().path, written);
}

void KeyValueStore::setFlag(const std::string& key, bool value) {
  setText(key, value ? "true" : "false");
}

void KeyValueStore::setNumber(const std::string& key, int32_t value) {
  setText(key, std::to_string(value));
}

void KeyValueStore::reopen() {
  Files::flush();
  load(Files::writablePath() + kFileName);
}

}  // namespace engine

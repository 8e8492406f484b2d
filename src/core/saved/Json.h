#pragma once

#include <json/value.h>

#include <cstdint>
#include <functional>
#include <string>
#include <type_traits>
#include <utility>

// Reading and writing JSON that may be damaged or somebody else's: a member that is missing or of another
// type counts as absent, and nothing throws.
namespace json {

// Null when the text is no JSON. A byte-order mark is skipped.
Json::Value parse(const std::string& text);
// Compact, one line, with the bytes of texts as they are.
std::string write(const Json::Value& value);

int64_t number(const Json::Value& object, const char* key, int64_t missing = 0);
// A number that is too large becomes 2,147,000,000, so that a little more can still be added to it.
int32_t number32(const Json::Value& object, const char* key, int32_t missing = 0);
double real(const Json::Value& object, const char* key, double missing = 0);
bool flag(const Json::Value& object, const char* key, bool missing = false);
std::string text(const Json::Value& object, const char* key, const std::string& missing = "");
// The members of an array; an empty array when there is none.
const Json::Value& list(const Json::Value& object, const char* key);

// A row of values is kept as a list of objects with one member each: [{"i":3},{"i":0}].
template <class Values>
Json::Value row(const Values& values, const char* member = "i") {
  Json::Value entries(Json::arrayValue);
  for (const auto& value : values) {
    Json::Value entry;
    entry[member] = value;
    entries.append(std::move(entry));
  }
  return entries;
}
// Entries that are missing leave their value as it is.
template <class Values>
void readRow(const Json::Value& object, const char* key, Values&& values, const char* member = "i") {
  const Json::Value& entries = list(object, key);
  for (Json::ArrayIndex i = 0; i < entries.size() && i < values.size(); ++i) {
    if constexpr (std::is_same_v<std::remove_cvref_t<decltype(values[0])>, bool>) {
      values[i] = flag(entries[i], member, values[i]);
    } else {
      values[i] = number32(entries[i], member, values[i]);
    }
  }
}

// Makes a file unreadable for casual eyes, and readable again when it is applied a second time.
using Scramble = std::string (*)(std::string text);

// A feature's state, one JSON object or list in a file of the writable folder. Null when there is none. A
// file that does not parse is kept aside and counts as missing. What the player owns is read with
// StateFile::load(), which turns numbers below 0 into 0; this is for accounts that may be below 0.
Json::Value loadState(const std::string& fileName, Scramble scramble = nullptr);
// Saves within a second; the value is made when the file is written or read.
void saveState(const std::string& fileName, std::function<Json::Value()> make, Scramble scramble = nullptr);

}  // namespace json

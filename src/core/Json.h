#pragma once

#include <json/value.h>

#include <cstdint>
#include <functional>
#include <string>

// Reading and writing JSON that may be damaged or somebody else's: a member that is missing, of another type
// or out of range counts as absent, and nothing throws.
namespace json {

// Null when the text is no JSON. A byte-order mark is skipped.
Json::Value parse(const std::string& text);
// Compact, one line, with the bytes of texts as they are.
std::string write(const Json::Value& value);

int64_t number(const Json::Value& object, const char* key, int64_t missing = 0);
int32_t number32(const Json::Value& object, const char* key, int32_t missing = 0);
double real(const Json::Value& object, const char* key, double missing = 0);
bool flag(const Json::Value& object, const char* key, bool missing = false);
std::string text(const Json::Value& object, const char* key, const std::string& missing = "");
// The members of an array; an empty array when there is none.
const Json::Value& list(const Json::Value& object, const char* key);

// A feature's state, one JSON object in a file of the writable folder. Null when there is none. A file that
// does not parse is kept as NAME.damaged, reported once, and counts as missing.
Json::Value loadState(const std::string& fileName);
// Saves within a second; the value is made when the file is written or read.
void saveState(const std::string& fileName, std::function<Json::Value()> make);

}  // namespace json

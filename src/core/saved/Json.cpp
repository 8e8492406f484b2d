#include "core/saved/Json.h"

#include <json/reader.h>
#include <json/writer.h>

#include <cmath>
#include <memory>

#include "engine/files/Files.h"

namespace json {
namespace {

const Json::Value& member(const Json::Value& object, const char* key) {
  return object.isObject() ? object[key] : Json::Value::nullSingleton();
}

}  // namespace

Json::Value parse(const std::string& text) {
  constexpr const char* kByteOrderMark = "\xEF\xBB\xBF";
  size_t start = text.starts_with(kByteOrderMark) ? 3 : text.starts_with("\xFF\xFE") ? 2 : 0;
  Json::CharReaderBuilder builder;
  builder["stackLimit"] = 100;  // deeper than any file of ours; a hostile one must not use up the stack
  std::unique_ptr<Json::CharReader> reader(builder.newCharReader());
  Json::Value value;
  std::string problem;
  try {
    if (!reader->parse(text.data() + start, text.data() + text.size(), &value, &problem)) return {};
  } catch (const std::exception&) {  // too deep
    return {};
  }
  return value;
}

std::string write(const Json::Value& value) {
  Json::StreamWriterBuilder builder;
  builder["indentation"] = "";
  builder["emitUTF8"] = true;
  return Json::writeString(builder, value);
}

int64_t number(const Json::Value& object, const char* key, int64_t missing) {
  const Json::Value& value = member(object, key);
  return value.isInt64() ? value.asInt64() : missing;
}

int32_t number32(const Json::Value& object, const char* key, int32_t missing) {
  constexpr double kMost = 2'147'000'000;  // leaves room for what is added later
  const Json::Value& value = member(object, key);
  if (!value.isNumeric()) return missing;
  double number = value.asDouble();
  if (std::abs(number) > kMost) return static_cast<int32_t>(std::copysign(kMost, number));
  return value.isInt() ? value.asInt() : missing;
}

double real(const Json::Value& object, const char* key, double missing) {
  const Json::Value& value = member(object, key);
  return value.isNumeric() ? value.asDouble() : missing;
}

bool flag(const Json::Value& object, const char* key, bool missing) {
  const Json::Value& value = member(object, key);
  return value.isBool() ? value.asBool() : value.isInt64() ? value.asInt64() != 0 : missing;
}

std::string text(const Json::Value& object, const char* key, const std::string& missing) {
  const Json::Value& value = member(object, key);
  return value.isString() ? value.asString() : missing;
}

const Json::Value& list(const Json::Value& object, const char* key) {
  static const Json::Value none(Json::arrayValue);
  const Json::Value& value = member(object, key);
  return value.isArray() ? value : none;
}

Json::Value loadState(const std::string& fileName, Scramble scramble) {
  constexpr const char* kEmptyList = "null";  // how an empty list may have been written
  std::string path = engine::Files::writablePath() + fileName;
  std::string text = engine::Files::read(path);
  if (scramble) text = scramble(std::move(text));
  if (text.empty() || text == kEmptyList) return {};
  Json::Value state = parse(text);
  if (state.isObject() || state.isArray()) return state;
  engine::Files::keepAside(path);
  return {};
}

void saveState(const std::string& fileName, std::function<Json::Value()> make, Scramble scramble) {
  engine::Files::writeLater(engine::Files::writablePath() + fileName, [make = std::move(make), scramble] {
    std::string text = write(make());
    return scramble ? scramble(std::move(text)) : text;
  });
}

}  // namespace json

#include "engine/files/Outline.h"

#include <fast_float/fast_float.h>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <sstream>

#include "engine/base/Log.h"
#include "engine/base/Text.h"
#include "engine/files/Files.h"

namespace engine {
namespace {

constexpr int kDeepest = 40;
constexpr int kMostLines = 20000;  // after ranges are unfolded
constexpr float kLargest = 1e6f;

std::vector<std::string> split(const std::string& text, char between) {
  std::vector<std::string> parts;
  std::istringstream rest(text);
  for (std::string part; std::getline(rest, part, between);) parts.push_back(part);
  return parts;
}

// What stands in braces in a word: "{1..5}", "{05..01}", or "{OK,Cancel}".
struct Range {
  size_t start = std::string::npos;  // of its "{" in the word
  size_t end = 0;                    // after its "}"
  std::vector<std::string> values;

  explicit operator bool() const { return !values.empty(); }
};

std::vector<std::string> valuesIn(const std::string& braces) {
  int first = 0;
  int last = 0;
  size_t dots = braces.find("..");
  if (dots == std::string::npos || !Outline::read(braces.substr(0, dots), first) ||
      !Outline::read(braces.substr(dots + 2), last)) {
    return braces.find(',') == std::string::npos ? std::vector<std::string>() : split(braces, ',');
  }
  std::vector<std::string> values;
  int digits = braces[0] == '0' ? std::min(static_cast<int>(dots), 9) : 1;
  // One more than can be used, so that a range that is too long is noticed.
  int64_t count = std::min<int64_t>(std::abs(int64_t{last} - first) + 1, kMostLines + 1);
  for (int i = 0; i < count; ++i)
    values.push_back(format("%0*d", digits, last < first ? first - i : first + i));
  return values;
}

Range findRange(const std::string& word) {
  for (size_t start = word.find('{'); start != std::string::npos; start = word.find('{', start + 1)) {
    size_t end = word.find('}', start);
    if (end == std::string::npos) break;
    Range range{start, end + 1, valuesIn(word.substr(start + 1, end - start - 1))};
    if (range) return range;
  }
  return {};
}

// One of the lines that a range stands for.
struct Member {
  std::string value;
  int place;
};

// What braces in a setting mean for this member: {} its value, {+1} the number after it, {red|green} each in
// turn. False when they mean something else.
bool meaning(const std::string& braces, const Member& member, std::string& text) {
  std::vector<std::string> choices = split(braces, '|');
  int number = 0;
  int more = 0;
  if (braces.empty()) {
    text = member.value;
  } else if (choices.size() > 1) {
    text = choices[member.place % choices.size()];
  } else if (Outline::read(member.value, number) && Outline::read(braces.substr(braces[0] == '+'), more)) {
    text = std::to_string(int64_t{number} + more);
  } else {
    return false;
  }
  return true;
}

void fillIn(std::string& text, const Member& member) {
  for (size_t start = text.find('{'); start != std::string::npos; start = text.find('{', start + 1)) {
    size_t end = text.find('}', start);
    if (end == std::string::npos) return;
    std::string filled;
    if (meaning(text.substr(start + 1, end - start - 1), member, filled))
      text.replace(start, end + 1 - start, filled);
  }
}

void fillIn(Outline::Line& line, const Member& member) {
  for (std::string& word : line.words) fillIn(word, member);
  for (Outline::Setting& setting : line.settings) fillIn(setting.value, member);
  for (Outline::Line& below : line.below) fillIn(below, member);
}

int countLines(const Outline::Line& line) {
  int count = 1;
  for (const Outline::Line& below : line.below) count += countLines(below);
  return count;
}

// Reads two numbers with a sign between them.
bool readPair(const std::string& text, char between, float& first, float& second) {
  size_t middle = text.find(between);
  if (middle == std::string::npos) return false;
  float a = 0;
  float b = 0;
  if (!Outline::read(text.substr(0, middle), a) || !Outline::read(text.substr(middle + 1), b)) return false;
  first = a;
  second = b;
  return true;
}

}  // namespace

const std::string& Outline::Line::word(size_t index) const {
  static const std::string none;
  return index < words.size() ? words[index] : none;
}

bool Outline::Line::has(const std::string& flag) const {
  return words.size() > 1 && std::find(words.begin() + 1, words.end(), flag) != words.end();
}

const std::string& Outline::Line::setting(const std::string& key) const {
  static const std::string none;
  for (const Setting& setting : settings) {
    if (setting.key == key) return setting.value;
  }
  return none;
}

bool Outline::Line::readStep(Vec2& way) const {
  Vec2 step;
  int columns = 0;
  if (!setting("step").empty() && !read(setting("step"), step)) return false;
  if (!setting("columns").empty() && (!read(setting("columns"), columns) || columns < 1)) return false;
  int column = columns ? place % columns : place;
  int row = columns ? place / columns : place;
  way = {step.x * column, step.y * row};
  return true;
}

Outline::Outline(const std::string& file) : file_(file) {
  if (!Files::exists(file)) {
    good_ = false;
    if (Log::firstTime("file " + file)) Log::error("%s is missing", file.c_str());
    return;
  }
  parse(Files::read(file));
  if (good_) unfold(lines_);
  if (!good_) lines_.clear();
}

void Outline::fail(int line, const std::string& reason) {
  if (!good_) return;
  good_ = false;
  if (Log::firstTime("file " + file_)) Log::error("%s:%d: %s", file_.c_str(), line, reason.c_str());
}

void Outline::parse(const std::string& text) {
  struct Open {
    int indent;
    std::vector<Line>* below;
  };
  std::vector<Open> open = {{-1, &lines_}};
  int number = 0;
  for (size_t start = 0; start < text.size() && good_;) {
    size_t end = std::min(text.find('\n', start), text.size());
    std::string row = text.substr(start, end - start);
    start = end + 1;
    ++number;
    if (!row.empty() && row.back() == '\r') row.pop_back();

    Line line;
    line.number = number;
    if (!parseLine(row, line)) return;
    if (line.words.empty() && line.settings.empty()) continue;
    int indent = static_cast<int>(row.find_first_not_of(' '));
    while (open.back().indent >= indent) open.pop_back();
    if (static_cast<int>(open.size()) > kDeepest) return fail(number, "too many lines inside each other");
    if (++count_ > kMostLines) return fail(number, "too many lines");
    open.back().below->push_back(std::move(line));
    open.push_back({indent, &open.back().below->back().below});
  }
}

// Splits a line into words and settings.
bool Outline::parseLine(const std::string& text, Line& line) {
  size_t at = 0;
  while (true) {
    at = text.find_first_not_of(' ', at);
    if (at == std::string::npos || text[at] == '#') return true;
    std::string token;
    size_t equals = std::string::npos;  // the first one outside quotes
    bool quoted = false;
    for (; at < text.size() && (quoted || text[at] != ' '); ++at) {
      char c = text[at];
      if (static_cast<unsigned char>(c) < ' ') {
        fail(line.number, c == '\t' ? "a tab; use spaces" : "not a text");
        return false;
      }
      if (c == '"') {
        quoted = !quoted;
      } else if (quoted && c == '\\' && at + 1 < text.size()) {
        c = text[++at];
        token += c == 'n' ? '\n' : c;
      } else {
        if (c == '=' && !quoted && equals == std::string::npos) equals = token.size();
        token += c;
      }
    }
    if (quoted) {
      fail(line.number, "a quote that doesn't end");
      return false;
    }
    if (equals == std::string::npos) {
      line.words.push_back(token);
    } else {
      line.settings.push_back({token.substr(0, equals), token.substr(equals + 1)});
    }
  }
}

// Writes out the lines that ranges stand for, from the inside out: {} means the nearest range.
void Outline::unfold(std::vector<Line>& lines) {
  std::vector<Line> result;
  for (Line& line : lines) {
    unfold(line.below);
    if (!good_) return;
    Range range;
    for (std::string& word : line.words) {
      range = findRange(word);
      if (!range) continue;
      word.replace(range.start, range.end - range.start, "{}");
      break;
    }
    if (!range) {
      result.push_back(std::move(line));
      continue;
    }
    count_ += countLines(line) * static_cast<int>(range.values.size());
    if (count_ > kMostLines) return fail(line, "too many lines in a range");
    for (size_t i = 0; i < range.values.size(); ++i) {
      result.push_back(line);
      result.back().place = static_cast<int>(i);
      fillIn(result.back(), {range.values[i], static_cast<int>(i)});
    }
  }
  lines = std::move(result);
}

std::vector<std::string> Outline::names(const std::string& text) {
  Range range = findRange(text);
  if (!range) return {text};
  std::vector<std::string> names;
  for (const std::string& value : range.values) {
    names.push_back(text);
    names.back().replace(range.start, range.end - range.start, value);
  }
  return names;
}

bool Outline::read(const std::string& text, float& number) {
  float value = 0;
  const char* end = text.data() + text.size();
  auto [rest, error] = fast_float::from_chars(text.data(), end, value);
  if (error != std::errc() || rest != end || !(std::abs(value) <= kLargest)) return false;
  number = value;
  return true;
}

bool Outline::read(const std::string& text, int& number) {
  int value = 0;
  const char* end = text.data() + text.size();
  auto [rest, error] = std::from_chars(text.data(), end, value);
  if (error != std::errc() || rest != end) return false;
  number = value;
  return true;
}

bool Outline::read(const std::string& text, uint8_t& number) {
  int value = 0;
  if (!read(text, value) || value < 0 || value > 255) return false;
  number = static_cast<uint8_t>(value);
  return true;
}

bool Outline::read(const std::string& text, Vec2& point) {
  return readPair(text, ',', point.x, point.y);
}

bool Outline::readOneOrTwo(const std::string& text, Vec2& pair) {
  float both = 0;
  if (!read(text, both)) return read(text, pair);
  pair = {both, both};
  return true;
}

bool Outline::read(const std::string& text, Size& size) {
  Size value;
  if (!readPair(text, 'x', value.width, value.height) || value.width < 0 || value.height < 0) return false;
  size = value;
  return true;
}

bool Outline::read(const std::string& text, Color& color) {
  if (text.size() == 7 && text[0] == '#') {
    uint32_t value = 0;
    auto [rest, error] = std::from_chars(text.data() + 1, text.data() + 7, value, 16);
    if (error != std::errc() || rest != text.data() + 7) return false;
    color = {static_cast<uint8_t>(value >> 16), static_cast<uint8_t>(value >> 8),
             static_cast<uint8_t>(value)};
    return true;
  }
  size_t first = text.find(',');
  size_t second = first == std::string::npos ? first : text.find(',', first + 1);
  if (second == std::string::npos) return false;
  Color value;
  if (!read(text.substr(0, first), value.red) ||
      !read(text.substr(first + 1, second - first - 1), value.green) ||
      !read(text.substr(second + 1), value.blue)) {
    return false;
  }
  color = value;
  return true;
}

}  // namespace engine

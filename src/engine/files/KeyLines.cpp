#include "engine/files/KeyLines.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <sstream>

#include "engine/base/Log.h"
#include "engine/files/Files.h"

namespace engine {

float KeyLines::Line::value(size_t place, float missing) const {
  if (place >= values.size()) return missing;
  char* end = nullptr;
  float number = std::strtof(values[place].c_str(), &end);
  return end != values[place].c_str() && std::isfinite(number) ? number : missing;
}

KeyLines::KeyLines(const std::string& file) : file_(file) {
  std::istringstream text(Files::read(file));
  std::string written;
  for (int number = 1; std::getline(text, written); ++number) {
    std::istringstream words(written);
    Line line;
    line.number = number;
    if (!(words >> line.key) || line.key[0] == '#') continue;
    for (std::string word; words >> word;) line.values.push_back(word);
    lines_.push_back(std::move(line));
  }
}

void KeyLines::complain(const Line& line, const std::string& reason) const {
  std::string key = line.key.substr(0, 40);
  std::replace_if(key.begin(), key.end(), [](unsigned char c) { return c < ' ' || c > '~'; }, '?');
  complain("line " + std::to_string(line.number) + " (" + key + "): " + reason);
}

void KeyLines::complain(const std::string& reason) const {
  if (Log::firstTime("lines " + file_)) Log::error("%s, %s", file_.c_str(), reason.c_str());
}

}  // namespace engine

#include "core/ScriptWords.h"

#include <cstdlib>
#include <map>
#include <sstream>

#include "engine/base/Log.h"

namespace {

std::map<std::string, ScriptWords::Give> gives;
std::map<std::string, ScriptWords::Open> opens;

template <class Word>
void learn(std::map<std::string, Word>& words, const std::string& name, const Word& word) {
  if (!words.emplace(name, word).second)
    engine::Log::error("Two meanings of the script word %s", name.c_str());
}

}  // namespace

ScriptValues::ScriptValues(const std::string& text) {
  std::istringstream words(text);
  for (std::string word; words >> word;) words_.push_back(word);
}

int64_t ScriptValues::number(size_t place) const {
  return std::strtoll(text(place).c_str(), nullptr, 10);
}

void ScriptWords::give(const std::string& name, const Give& give) {
  learn(gives, name, give);
}

void ScriptWords::open(const std::string& name, const Open& open) {
  learn(opens, name, open);
}

bool ScriptWords::doGive(const std::string& name, const ScriptValues& values) {
  auto word = gives.find(name);
  if (word == gives.end()) return false;
  word->second(values);
  return true;
}

engine::Node* ScriptWords::doOpen(const std::string& name, const ScriptValues& values) {
  auto word = opens.find(name);
  return word == opens.end() ? nullptr : word->second(values);
}

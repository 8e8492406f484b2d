#pragma once

#include <algorithm>
#include <array>
#include <string>

#include "engine/base/Random.h"
#include "engine/files/KeyValueStore.h"

// The last results of a table, the newest first, as its screen shows them. A table that was never played
// starts with random results.
template <int kLength>
class History {
 public:
  using Results = std::array<int, kLength>;

  // Results are 0 to `highest`. Random ones are below `drawn`, if it is given.
  constexpr History(const char* key, int highest, int drawn = 0)
      : key_(key), highest_(highest), drawn_(drawn > 0 ? drawn : highest + 1) {}

  // Replaces damaged entries with random results.
  Results read() const {
    std::string text = engine::KeyValueStore::text(key_);
    Results results;
    bool damaged = false;
    size_t at = 0;
    for (int& result : results) {
      size_t end = std::min(text.find(',', at), text.size());
      result = parse(text.substr(at, end - at));
      at = std::min(end + 1, text.size());
      if (result >= 0) continue;
      result = engine::Random::below(drawn_);
      damaged = true;
    }
    if (damaged) write(results);
    return results;
  }

  void add(int result) const {
    Results results = read();
    std::rotate(results.begin(), results.end() - 1, results.end());
    results[0] = result;
    write(results);
  }

 private:
  // -1 for a text that is no result.
  int parse(const std::string& text) const {
    if (text.empty() || text.size() > 2 || text.find_first_not_of("0123456789") != std::string::npos)
      return -1;
    int result = std::stoi(text);
    return result <= highest_ ? result : -1;
  }

  void write(const Results& results) const {
    std::string text;
    for (int result : results) {
      if (!text.empty()) text += ',';
      text += std::to_string(result);
    }
    engine::KeyValueStore::setText(key_, text);
  }

  const char* key_;
  int highest_;
  int drawn_;
};

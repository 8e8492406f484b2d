#pragma once

#include <string>
#include <vector>

namespace engine {

// A small text file of the game's own: one key to a line, then its values. Lines that begin with "#" are
// comments.
class KeyLines {
 public:
  struct Line {
    int number = 0;
    std::string key;
    std::vector<std::string> values;  // separated by spaces

    // The value at that place as a number, or `missing`.
    float value(size_t place, float missing = 0) const;
  };

  explicit KeyLines(const std::string& file);

  const std::string& file() const { return file_; }
  const std::vector<Line>& lines() const { return lines_; }
  bool isEmpty() const { return lines_.empty(); }
  // One log line per file, with the place and the reason.
  void complain(const Line& line, const std::string& reason) const;
  void complain(const std::string& reason) const;

 private:
  std::string file_;
  std::vector<Line> lines_;
};

}  // namespace engine

#pragma once

#include <string>
#include <vector>

// A text file of lines with words between blanks; "#" begins a comment. Whoever finds a fault in a line calls
// fail(), which names the place and ends the program.
class TextTable {
 public:
  explicit TextTable(const std::string& path);

  // Moves to the next line that has words; false at the end.
  bool next();

  size_t size() const { return words_.size(); }
  const std::string& word(size_t index) const;
  double number(size_t index) const;
  int whole(size_t index) const { return static_cast<int>(number(index)); }
  // Whether the line begins with that word.
  bool is(const char* first) const { return words_[0] == first; }
  // The word behind the word `name`, or `missing` when the line has none.
  double option(const char* name, double missing) const;
  bool has(const char* name) const;

  [[noreturn]] void fail(const std::string& reason) const;

 private:
  std::string path_;
  std::vector<std::string> lines_;
  size_t line_ = 0;  // counted from 1
  std::vector<std::string> words_;
};

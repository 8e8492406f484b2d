/*
 * Splits a text file into words, line by line, and turns them into numbers on demand. The
 * constructor loads the whole file, next() steps through it, and the lookups work on the words of
 * the line where it stopped.
 */
#include "TextTable.h"

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <fstream>
#include <sstream>

TextTable::TextTable(const std::string& path) : path_(path) {
  std::ifstream file(path);
  if (!file) fail("can't be read");
  for (std::string line; std::getline(file, line);) lines_.push_back(line.substr(0, line.find('#')));
}

bool TextTable::next() {
  words_.clear();
  while (words_.empty() && line_ < lines_.size()) {
    // line_ moves on as the line is taken, so fail() prints its number counted from 1.
    std::istringstream line(lines_[line_++]);
    for (std::string word; line >> word;) words_.push_back(word);
  }
  return !words_.empty();
}

const std::string& TextTable::word(size_t index) const {
  if (index >= words_.size()) fail("something is missing at the end");
  return words_[index];
}

double TextTable::number(size_t index) const {
  const std::string& text = word(index);
  char* end = nullptr;
  double number = std::strtod(text.c_str(), &end);
  // strtod stops at the first character it can't use: "12x" leaves end at the "x" and fails.
  if (*end != '\0') fail("'" + text + "' is no number");
  return number;
}

double TextTable::option(const char* name, double missing) const {
  auto found = std::find(words_.begin(), words_.end(), name);
  return found == words_.end() ? missing : number(found - words_.begin() + 1);
}

bool TextTable::has(const char* name) const {
  return std::find(words_.begin(), words_.end(), name) != words_.end();
}

void TextTable::fail(const std::string& reason) const {
  std::fprintf(stderr, "%s:%zu: %s\n", path_.c_str(), line_, reason.c_str());
  std::exit(1);
}

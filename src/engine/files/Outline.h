#pragma once

#include <string>
#include <vector>

#include "engine/base/Geometry.h"

namespace engine {

// A text file as people write this game's layouts and armatures: one thing to a line, and below it, indented
// with spaces, what belongs to it. A line has words and settings; "#" begins a comment.
//
//   button Btn_Close hidden at=520,300 text="Close it"
//
// A range in a word stands for as many lines. In them and in what is below them, {} is the number, {+1} the
// one after it, and {red|green} gives each its own in turn:
//
//   image Star_{1..5} picture=star_{}.png
class Outline {
 public:
  struct Setting {
    std::string key;
    std::string value;
  };
  struct Line {
    int number = 1;  // of the line in the file
    int place = 0;   // among the lines that a range stands for, from 0
    std::vector<std::string> words;
    std::vector<Setting> settings;
    std::vector<Line> below;

    const std::string& word(size_t index) const;               // empty when there are fewer
    bool has(const std::string& flag) const;                   // a word after the first
    const std::string& setting(const std::string& key) const;  // empty when there is none
    // Reads how far this line's thing is from the first one of its range: "step=X,Y" is the way from one to
    // the next, or, with "columns=N", from column to column and from row to row. False when a value has
    // another form.
    bool readStep(Vec2& way) const;
  };

  explicit Outline(const std::string& file);
  const std::vector<Line>& lines() const { return lines_; }
  const std::string& file() const { return file_; }

  // What is wrong is logged with file, line and reason: the first thing, once for each file. A file that has
  // something wrong is not used at all.
  void fail(const Line& line, const std::string& reason) { fail(line.number, reason); }
  bool isGood() const { return good_; }

  // Each reads one kind of value. False, and nothing is changed, when the text has another form.
  static bool read(const std::string& text, float& number);
  static bool read(const std::string& text, int& number);
  static bool read(const std::string& text, uint8_t& number);
  static bool read(const std::string& text, Vec2& point);   // "10,-20"
  static bool read(const std::string& text, Size& size);    // "300x200"
  static bool read(const std::string& text, Color& color);  // "#FFCC00" or "255,204,0"

  // "2,3", or "2" for both.
  static bool readOneOrTwo(const std::string& text, Vec2& pair);
  // The names that a text with a range stands for: "a_{1..3}" is a_1, a_2, a_3.
  static std::vector<std::string> names(const std::string& text);

 private:
  void fail(int line, const std::string& reason);
  void parse(const std::string& text);
  bool parseLine(const std::string& text, Line& line);
  void unfold(std::vector<Line>& lines);

  std::string file_;
  std::vector<Line> lines_;
  int count_ = 0;
  bool good_ = true;
};

}  // namespace engine

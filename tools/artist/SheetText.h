#pragma once

#include <string>
#include <vector>

#include "Request.h"

// Pictures of one cycle that the game shows in turn, by this name.
struct FrameAnimation {
  std::string name;
  std::string pictures;  // "#" stands for the digits
  int first = 1;
  int count = 0;
  double delay = 0;  // seconds for each
};

// What one file of resources/art/sheets/ asks for; resources/art/README.md describes the format.
struct SheetText {
  std::string name;    // the file's, without its ending; the sheet's, too
  std::string folder;  // below the game's resources
  bool loose = false;  // each picture becomes a file of its own
  std::vector<Request> pictures;
  std::vector<FrameAnimation> animations;
  std::string source;  // all texts that say what it looks like
};

SheetText readSheetText(const std::string& file);
std::string contentOf(const std::string& file);  // empty when it can't be read

// Adds a picture, or the whole cycle of pictures that it stands for.
void addPictures(const Request& picture, SheetText& sheet);
// The words of a line, parted by blanks. What stands between quotation marks is one word; "#" begins a
// comment.
std::vector<std::string> wordsOf(const std::string& line);
[[noreturn]] void refuseLine(const std::string& where, const std::string& why);

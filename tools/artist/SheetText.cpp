#include "SheetText.h"

#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <iterator>
#include <sstream>

#include "SpeciesTable.h"

[[noreturn]] void refuseLine(const std::string& where, const std::string& why) {
  std::fprintf(stderr, "%s: %s\n", where.c_str(), why.c_str());
  std::exit(1);
}

std::vector<std::string> wordsOf(const std::string& line) {
  std::vector<std::string> words;
  bool quoted = false;
  bool inWord = false;
  for (char c : line) {
    if (c == '#' && !quoted && !inWord) break;
    if (c == '"') {
      quoted = !quoted;
      if (!inWord) words.emplace_back();
      inWord = true;
    } else if ((c == ' ' || c == '\t') && !quoted) {
      inWord = false;
    } else {
      if (!inWord) words.emplace_back();
      inWord = true;
      words.back() += c;
    }
  }
  return words;
}

namespace {

// NAME WIDTHxHEIGHT RECIPE KEY=VALUE ...
Request readPicture(const std::vector<std::string>& words, const std::string& where) {
  Request picture;
  picture.where = where;
  if (words.size() < 3) refuseLine(where, "a picture is: NAME WIDTHxHEIGHT RECIPE KEY=VALUE ...");
  picture.name = words[0];
  if (std::sscanf(words[1].c_str(), "%lfx%lf", &picture.width, &picture.height) != 2 || picture.width < 1 ||
      picture.height < 1 || picture.width > 4092 || picture.height > 4092) {
    refuseLine(where, "no size: " + words[1]);
  }
  picture.recipe = words[2];
  for (size_t i = 3; i < words.size(); ++i) {
    size_t equals = words[i].find('=');
    if (equals == std::string::npos) refuseLine(where, "not KEY=VALUE: " + words[i]);
    picture.values[words[i].substr(0, equals)] = words[i].substr(equals + 1);
  }
  return picture;
}

// "GunVip_{kind:0-24}.png" stands for 25 lines. Each has its number as the value `kind`, and wherever {kind}
// stands.
std::vector<std::vector<std::string>> unfold(const std::vector<std::string>& line, const std::string& where) {
  size_t open = line[0].find('{');
  if (open == std::string::npos) return {line};
  size_t close = line[0].find('}', open);
  char key[32] = "";
  int from = 0;
  int to = 0;
  if (std::sscanf(line[0].c_str() + open, "{%31[^:}]:%d-%d}", key, &from, &to) != 3 || from > to) {
    refuseLine(where, "not {KEY:FIRST-LAST}: " + line[0]);
  }
  std::vector<std::vector<std::string>> lines;
  for (int number = from; number <= to; ++number) {
    std::vector<std::string> one = line;
    one[0].replace(open, close + 1 - open, std::to_string(number));
    std::string mark = std::string("{") + key + "}";
    for (std::string& word : one) {
      for (size_t at = word.find(mark); at != std::string::npos; at = word.find(mark)) {
        word.replace(at, mark.size(), std::to_string(number));
      }
    }
    one.push_back(std::string(key) + "=" + std::to_string(number));
    for (const auto& inner : unfold(one, where)) lines.push_back(inner);
  }
  return lines;
}

}  // namespace

std::string contentOf(const std::string& file) {
  std::ifstream in(file, std::ios::binary);
  return {std::istreambuf_iterator<char>(in), {}};
}

// "wave_##.png" with frames=12 stands for twelve pictures, one cycle long; anim=NAME shows them in turn.
void addPictures(const Request& picture, SheetText& sheet) {
  size_t first = picture.name.find('#');
  if (first == std::string::npos) {
    sheet.pictures.push_back(picture);
    return;
  }
  size_t digits = picture.name.find_first_not_of('#', first) - first;
  int frames = static_cast<int>(picture.number("frames", 1));
  int start = static_cast<int>(picture.number("first", 1));
  for (int frame = 0; frame < frames; ++frame) {
    std::string number = std::to_string(start + frame);
    number.insert(0, digits > number.size() ? digits - number.size() : 0, '0');
    Request one = picture;
    one.name.replace(first, digits, number);
    one.phase = static_cast<double>(frame) / frames;
    sheet.pictures.push_back(one);
  }
  if (picture.has("anim")) {
    sheet.animations.push_back(
        {picture.text("anim"), picture.name, start, frames, picture.number("seconds", 1) / frames});
  }
}

SheetText readSheetText(const std::string& file) {
  SheetText sheet;
  std::filesystem::path path = file;
  sheet.name = path.stem().string();
  sheet.source = contentOf(file);
  std::istringstream lines(sheet.source);
  std::string line;
  for (int number = 1; std::getline(lines, line); ++number) {
    std::string where = file + ":" + std::to_string(number);
    std::vector<std::string> words = wordsOf(line);
    if (words.empty()) continue;
    if (words[0] == "folder" && words.size() == 2) {
      sheet.folder = words[1];
    } else if (words[0] == "loose") {
      sheet.loose = true;
    } else if (words[0] == "species") {
      std::string table = (path.parent_path().parent_path() / "species.txt").string();
      addSpecies(table, sheet);
      sheet.source += contentOf(table);
    } else {
      for (const auto& line : unfold(words, where)) addPictures(readPicture(line, where), sheet);
    }
  }
  return sheet;
}

// Finds the texts that have too little room in another language.
//
//   textroom compare ENGLISH OTHER   names them; both are folders that tools/languages/run has left. With
//                                    English as both, only texts that have shrunk or are cut
//   textroom longer TABLE            a table of texts, each a third longer
//
// A text has too little room when its letters shrink below three quarters of their size, when it is cut, or
// when it touches the edge of what it stands on, another text or, when it is a number, the picture beside it,
// and doesn't in English.

#include <algorithm>
#include <cctype>
#include <cmath>
#include <cstdio>
#include <filesystem>
#include <fstream>
#include <iostream>
#include <map>
#include <set>
#include <sstream>
#include <string>
#include <vector>

namespace {

constexpr float kLeastLetters = 0.75f;
constexpr const char* kMoving[] = {"Label_Notice", "NewSkillLayer", "PlayerNews", "/DigitLabel",
                                   "RaffleDialog0/Label_Sum"};  // run, float or pop up over others
constexpr float kTouch = 1.5f;  // points; less is the soft edge of the letters

struct Box {
  float x = 0, y = 0, width = 0, height = 0;
};

struct Text {
  std::string place, group, text;
  float letters = 1;
  bool isCut = false;
  Box box, ground;
};

using Picture = std::map<std::string, Text>;  // by place

// By how much two boxes overlap, in width or in height, whichever is less.
float overlap(const Box& a, const Box& b) {
  return std::min(std::min(a.x + a.width, b.x + b.width) - std::max(a.x, b.x),
                  std::min(a.y + a.height, b.y + b.height) - std::max(a.y, b.y));
}

// How far a box sticks out to the sides of its ground. Above and below it may: captions hang out of their
// buttons.
float beyond(const Box& box, const Box& ground) {
  return std::max(ground.x - box.x, box.x + box.width - ground.x - ground.width);
}

bool holds(const Box& a, const Box& b) {
  return a.x <= b.x && a.y <= b.y && a.x + a.width >= b.x + b.width && a.y + a.height >= b.y + b.height;
}

// One picture covers a part of the other, as an open shelf does: so its text may cover the other's.
bool isOver(const Box& a, const Box& b) {
  return overlap(a, b) > kTouch && !holds(a, b) && !holds(b, a);
}

bool isNumber(const Text& text) {
  return text.text.find_first_not_of("0123456789+-x,.") == std::string::npos;
}

// Whether this is no text, but a picture that stands beside one.
bool isPicture(const Text& text) {
  return text.text.ends_with(".png") || text.text.ends_with(".jpg");
}

bool moves(const Text& text) {
  return std::any_of(std::begin(kMoving), std::end(kMoving),
                     [&text](const char* name) { return text.place.find(name) != std::string::npos; });
}

Picture read(const std::filesystem::path& file) {
  Picture picture;
  std::ifstream in(file);
  for (std::string line; std::getline(in, line);) {
    std::replace(line.begin(), line.end(), ' ', '\1');
    std::istringstream fields(line);
    Text text;
    std::string fits, box, ground;
    fields >> text.place >> text.group >> text.letters >> fits >> box >> ground >> text.text;
    text.isCut = fits == "cut";
    std::sscanf(box.c_str(), "%f\1%f\1%f\1%f", &text.box.x, &text.box.y, &text.box.width, &text.box.height);
    std::sscanf(ground.c_str(), "%f\1%f\1%f\1%f", &text.ground.x, &text.ground.y, &text.ground.width,
                &text.ground.height);
    std::replace(text.text.begin(), text.text.end(), '\1', ' ');
    picture[text.place] = text;
  }
  return picture;
}

// What is wrong with a picture's texts, without what is wrong in English, too.
std::vector<std::string> faults(const Picture& english, const Picture& other) {
  std::vector<std::string> found;
  for (auto text = other.begin(); text != other.end(); ++text) {
    const Text& one = text->second;
    auto same = english.find(one.place);
    std::string name = "\"" + one.text + "\"";
    if (same != english.end() && same->second.text != one.text) name += " (" + same->second.text + ")";
    if (one.letters < kLeastLetters) {
      found.push_back(name + " has shrunk to " + std::to_string(std::lround(one.letters * 100)) + "%");
    }
    if (one.isCut) found.push_back(name + " is cut");
    if (moves(one) || isPicture(one)) continue;
    bool isOut = beyond(one.box, one.ground) > kTouch;
    if (isOut && same != english.end() && beyond(same->second.box, same->second.ground) <= kTouch) {
      found.push_back(name + " reaches over the edge");
    }
    for (auto next = other.begin(); next != other.end(); ++next) {
      const Text& two = next->second;
      if (!isPicture(two) && next->first <= text->first) continue;  // looked at already
      if (isPicture(two) && !isNumber(one)) continue;
      if (two.group != one.group || overlap(one.box, two.box) <= kTouch) continue;
      if (moves(two) || isOver(one.ground, two.ground)) continue;
      auto sameTwo = english.find(two.place);
      bool bothThere = same != english.end() && sameTwo != english.end();
      if (bothThere && overlap(same->second.box, sameTwo->second.box) <= kTouch) {
        found.push_back(name + " touches \"" + two.text + "\"");
      }
    }
  }
  return found;
}

int compare(const std::filesystem::path& english, const std::filesystem::path& other) {
  std::set<std::string> told;
  std::vector<std::filesystem::path> files;
  for (const auto& entry : std::filesystem::recursive_directory_iterator(other)) {
    if (entry.path().parent_path().filename() == "texts") files.push_back(entry.path());
  }
  std::sort(files.begin(), files.end());
  for (const auto& file : files) {
    std::filesystem::path name = std::filesystem::relative(file, other);
    for (const std::string& fault : faults(read(english / name), read(file))) {
      if (!told.insert(fault).second) continue;
      std::cout << other.filename().string() << ' ' << name.parent_path().parent_path().string() << '/'
                << name.stem().string() << ": " << fault << '\n';
    }
  }
  std::cout << other.filename().string() << ": " << told.size() << " texts with too little room in "
            << files.size() << " pictures\n";
  return told.empty() && !files.empty() ? 0 : 1;
}

// Doubles every third letter. Placeholders and signs stay.
std::string longer(const std::string& text) {
  std::string result;
  int letters = 0;
  for (size_t i = 0; i < text.size(); ++i) {
    result += text[i];
    if ((text[i] == '%' || text[i] == '\\') && i + 1 < text.size()) {
      result += text[++i];
    } else if (std::isalpha(static_cast<unsigned char>(text[i])) && ++letters % 3 == 2) {
      result += text[i];
    }
  }
  return result;
}

int writeLonger(const std::string& table) {
  std::ifstream in(table);
  for (std::string line; std::getline(in, line);) {
    size_t text = line.find("\": \"");
    std::cout << (text == std::string::npos ? line : line.substr(0, text + 4) + longer(line.substr(text + 4)))
              << '\n';
  }
  return in.eof() ? 0 : 1;
}

}  // namespace

int main(int count, char** arguments) {
  std::string command = count > 1 ? arguments[1] : "";
  if (command == "compare" && count == 4) return compare(arguments[2], arguments[3]);
  if (command == "longer" && count == 3) return writeLonger(arguments[2]);
  std::cerr << "usage: textroom compare ENGLISH OTHER | textroom longer TABLE\n";
  return 2;
}

#pragma once

#include <map>
#include <string>

// One picture that a text file asks for.
struct Request {
  std::string name;  // what the game calls it, ending included
  double width = 0;  // points, and pixels
  double height = 0;
  std::string recipe;
  std::map<std::string, std::string> values;
  double phase = 0;   // of a picture in a cycle: 0 to 1, and 1 would be the first again
  std::string where;  // file and line, for complaints

  double number(const std::string& key, double missing = 0) const;
  std::string text(const std::string& key, const std::string& missing = "") const;
  bool has(const std::string& key) const { return values.contains(key); }
};

// Reports a mistake in the text file and ends the program.
[[noreturn]] void refuse(const Request& request, const std::string& why);

#pragma once

#include <string>
#include <string_view>

// Reads a text file line by line. Empty lines and the blanks around a line don't count; line ends may be of
// any kind, and a byte-order mark is skipped.
class ECFile {
 public:
  // A resource by its name.
  static ECFile open(const std::string& name);
  explicit ECFile(std::string bytes);

  bool IsFileOpen() const { return !bytes_.empty(); }
  // False at the end.
  bool GetFileLine(std::string_view& line);

 private:
  std::string bytes_;
  size_t next_ = 0;
};

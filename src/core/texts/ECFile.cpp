#include "core/texts/ECFile.h"

#include <algorithm>

#include "core/texts/TextTools.h"
#include "engine/files/Files.h"

ECFile ECFile::open(const std::string& name) {
  return ECFile(engine::Files::read(name));
}

ECFile::ECFile(std::string bytes) : bytes_(std::move(bytes)) {
  constexpr std::string_view kByteOrderMark = "\xEF\xBB\xBF";
  if (bytes_.starts_with(kByteOrderMark)) next_ = kByteOrderMark.size();
}

bool ECFile::GetFileLine(std::string_view& line) {
  while (next_ < bytes_.size()) {
    size_t end = std::min(bytes_.find_first_of("\r\n", next_), bytes_.size());
    line = trimmed(std::string_view(bytes_).substr(next_, end - next_));
    next_ = end + 1;
    if (!line.empty()) return true;
  }
  return false;
}

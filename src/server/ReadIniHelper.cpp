#include "server/ReadIniHelper.h"

#include <string_view>

#include "core/TextTools.h"
#include "engine/files/Files.h"

namespace {

constexpr std::string_view kBlanks = " \t\r\n";

std::string_view withoutBlanks(std::string_view text) {
  size_t first = text.find_first_not_of(kBlanks);
  if (first == std::string_view::npos) return {};
  return text.substr(first, text.find_last_not_of(kBlanks) - first + 1);
}

// Cuts the first line off the text.
std::string_view takeLine(std::string_view& text) {
  size_t end = text.find('\n');
  std::string_view line = text.substr(0, end);
  text.remove_prefix(end == std::string_view::npos ? text.size() : end + 1);
  return line;
}

// Whether a line opens that section, "[name]".
bool opensSection(std::string_view line, std::string_view section) {
  line = withoutBlanks(line);
  return line.size() == section.size() + 2 && line.front() == '[' && line.back() == ']' &&
         line.substr(1, section.size()) == section;
}

}  // namespace

bool ReadIniHelper::ReadFileData(const std::string& name) {
  SetData(engine::Files::read(name));
  return !data_.empty();
}

void ReadIniHelper::SetData(std::string bytes) {
  data_ = std::move(bytes);
  line_ = 0;
}

void ReadIniHelper::Reset() {
  *this = ReadIniHelper();
}

void ReadIniHelper::ReadDirectFile(const std::string& listName) {
  std::string bytes = engine::Files::read(listName);
  std::string_view text = bytes;
  while (text.find('\n') != std::string_view::npos) {
    std::string_view line = takeLine(text);
    if (line.ends_with('\r')) line.remove_suffix(1);
    files_.emplace_back(line);
  }
}

bool ReadIniHelper::GetNextFileBuffer() {
  if (nextFile_ >= files_.size()) return false;
  ReadFileData(files_[nextFile_++]);
  return true;
}

int ReadIniHelper::GetFileID() const {
  constexpr size_t kShortest = 5;  // "1.dat"
  if (nextFile_ == 0) return 0;
  std::string_view path = files_[nextFile_ - 1];
  while (!path.empty()) {
    size_t end = path.find('/');
    std::string_view part = path.substr(0, end);
    if (part.size() >= kShortest && part.ends_with(".dat")) return numberAt(part);
    path.remove_prefix(end == std::string_view::npos ? path.size() : end + 1);
  }
  return 0;
}

bool ReadIniHelper::GetNextLine(std::string& line) {
  if (line_ >= data_.size()) {
    line_ = 0;
    return false;
  }
  size_t end = std::min(data_.find('\n', line_), data_.size());
  line.assign(data_, line_, end - line_);
  line_ = end + 1;
  return true;
}

std::string ReadIniHelper::GetValueStr(const std::string& key, const std::string& section,
                                       const std::string& missing) const {
  std::string_view text = data_;
  while (!text.empty() && !opensSection(takeLine(text), section)) {
  }
  while (!text.empty()) {
    std::string_view line = takeLine(text);
    if (withoutBlanks(line).starts_with('[')) break;
    size_t equals = line.find('=');
    if (equals != std::string_view::npos && withoutBlanks(line.substr(0, equals)) == key)
      return std::string(withoutBlanks(line.substr(equals + 1)));
  }
  return missing;
}

int ReadIniHelper::GetValueInt(const std::string& key, const std::string& section) const {
  return numberAt(GetValueStr(key, section));
}

int64_t ReadIniHelper::readLongLong(const std::string& key, const std::string& section) const {
  return longNumberAt(GetValueStr(key, section));
}

float ReadIniHelper::readFloat(const std::string& key, const std::string& section) const {
  return static_cast<float>(GetValueInt(key, section)) / 100;
}

std::vector<int64_t> ReadIniHelper::readSplitLongLong(const std::string& key,
                                                      const std::string& section) const {
  std::vector<int64_t> numbers;
  std::string value = GetValueStr(key, section);
  RecordText fields(value, ",");
  std::string field;
  while (numbers.size() < kMaxNumbers && fields.strtokStr(field)) numbers.push_back(longNumberAt(field));
  return numbers;
}

std::vector<int32_t> ReadIniHelper::readSplitInt(const std::string& key, const std::string& section) const {
  std::vector<int64_t> numbers = readSplitLongLong(key, section);
  return {numbers.begin(), numbers.end()};
}

std::vector<uint8_t> ReadIniHelper::readSplitBYTE(const std::string& key, const std::string& section) const {
  std::vector<int64_t> numbers = readSplitLongLong(key, section);
  return {numbers.begin(), numbers.end()};
}

bool ReadIniHelper::checkFileExist(const std::string& name) {
  return engine::Files::fullPath(name) != name;
}

bool isFileExist(const std::string& name) {
  return !name.empty() && engine::Files::exists(engine::Files::writablePath() + name);
}

void copyData(const std::string& name) {
  engine::Files::write(engine::Files::writablePath() + name, engine::Files::read(name));
}

int RecordText::strtokToInt() {
  return static_cast<int>(strtokToLongLong());
}

int64_t RecordText::strtokToLongLong() {
  std::string field;
  return strtokStr(field) ? longNumberAt(field) : 0;
}

bool RecordText::strtokStr(std::string& out) {
  size_t first = text_.find_first_not_of(separators_, next_);
  if (first == std::string::npos) return false;
  next_ = std::min(text_.find_first_of(separators_, first), text_.size());
  out = text_.substr(first, next_ - first);
  return true;
}

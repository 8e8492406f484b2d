#include "core/config/ReadIniHelper.h"

#include <algorithm>
#include <string_view>

#include "core/config/IniText.h"
#include "core/config/ZipFile.h"
#include "core/texts/TextTools.h"
#include "engine/files/Files.h"

bool ReadIniHelper::ReadFileData(const std::string& name) {
  SetData(bytesOf(name));
  return !data_.empty();
}

void ReadIniHelper::SetData(std::string bytes) {
  data_ = std::move(bytes);
  line_ = 0;
  values_.clear();
}

void ReadIniHelper::Reset() {
  *this = ReadIniHelper();
}

void ReadIniHelper::ReadDirectFile(const std::string& listName) {
  std::string text = bytesOf(listName);
  for (size_t start = 0, end; (end = text.find('\n', start)) != std::string::npos; start = end + 1) {
    files_.push_back(text.substr(start, end - start));
    if (files_.back().ends_with('\r')) files_.back().pop_back();
  }
}

void ReadIniHelper::ReadDirectFileFromZip(const std::string& archive, const std::string& listName) {
  archive_ = engine::Files::read(archive);
  if (!archive_.empty()) ReadDirectFile(listName);
}

std::string ReadIniHelper::bytesOf(const std::string& name) const {
  return archive_.empty() ? engine::Files::read(name) : readFromZip(archive_, name);
}

bool ReadIniHelper::GetNextFileBuffer() {
  if (nextFile_ >= files_.size()) return false;
  ReadFileData(files_[nextFile_++]);
  return true;
}

int ReadIniHelper::GetFileID() const {
  constexpr size_t kShortest = 5;  // "1.dat"
  if (nextFile_ == 0) return 0;
  for (std::string_view part : split(files_[nextFile_ - 1], '/'))
    if (part.size() >= kShortest && part.ends_with(".dat")) return numberAt(part);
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
  if (values_.empty()) values_ = IniText::values(data_);
  auto found = values_.find(section);
  if (found == values_.end()) return missing;
  auto value = found->second.find(key);
  return value == found->second.end() ? missing : value->second;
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
  if (ReadIniHelper::checkFileExist(name))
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

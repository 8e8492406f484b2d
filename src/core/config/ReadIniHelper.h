#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

// Reads one data file whole, and then gives access to it in one of three ways: line by line, as ini text, or
// as a list whose lines name further files to be read one after the other.
//
// Nothing in a file can break it: what is missing or no number reads as empty or 0.
class ReadIniHelper {
 public:
  // A list of numbers in a value ends after this many.
  static constexpr int kMaxNumbers = 128;

  // False when the file is missing or empty.
  bool ReadFileData(const std::string& name);
  // Uses bytes that are already in memory instead of a file.
  void SetData(std::string bytes);
  void Reset();

  // List files: each line names a file; a last line without a line end does not count. GetNextFileBuffer()
  // then loads one file after the other; a file that can't be found is empty. It returns false at the end of
  // the list.
  void ReadDirectFile(const std::string& listName);
  // The same for a list, and the files that it names, in a ZIP archive.
  void ReadDirectFileFromZip(const std::string& archive, const std::string& listName);
  bool GetNextFileBuffer();
  // The number in the name of the file that was loaded last: 17 for "small/17.dat".
  int GetFileID() const;

  // The next line, without "\n"; false, and back at the start, after the last one.
  bool GetNextLine(std::string& line);

  // Ini text. Returns `missing` when the section or the key is not there.
  std::string GetValueStr(const std::string& key, const std::string& section,
                          const std::string& missing = "") const;
  int GetValueInt(const std::string& key, const std::string& section) const;
  int64_t readLongLong(const std::string& key, const std::string& section) const;
  // Hundredths: 150 reads as 1.5.
  float readFloat(const std::string& key, const std::string& section) const;
  // Numbers separated by ",", truncated to the size of the type.
  std::vector<int64_t> readSplitLongLong(const std::string& key, const std::string& section) const;
  std::vector<int32_t> readSplitInt(const std::string& key, const std::string& section) const;
  std::vector<uint8_t> readSplitBYTE(const std::string& key, const std::string& section) const;

  static bool checkFileExist(const std::string& name);

 private:
  std::string bytesOf(const std::string& name) const;

  std::string archive_;  // the bytes of the ZIP archive; empty when the files aren't in one
  std::vector<std::string> files_;
  size_t nextFile_ = 0;
  std::string data_;
  size_t line_ = 0;  // where the next line starts in the data
  // The ini text's values by section and key, made when the first is asked for.
  mutable std::map<std::string, std::map<std::string, std::string>> values_;
};

// Whether the player's own folder has a file of that name.
bool isFileExist(const std::string& name);
// Copies a file of the game into the player's own folder, under the same name.
void copyData(const std::string& name);

// Reads a stored record text field by field. Runs of separators count as one, so an empty field does not
// exist; a missing field is 0 or leaves `out` as it is.
class RecordText {
 public:
  RecordText(std::string text, const char* separators) : text_(std::move(text)), separators_(separators) {}

  int strtokToInt();
  int64_t strtokToLongLong();
  bool strtokStr(std::string& out);

 private:
  std::string text_;
  const char* separators_;
  size_t next_ = 0;
};

#pragma once

#include <stdlib.h>
#include <unistd.h>

#include <filesystem>
#include <string>

// A new folder that is deleted together with this object. It is kept in memory where the system allows that,
// since saving to a busy disk takes longer than some tests allow.
class TemporaryFolder {
 public:
  TemporaryFolder() {
    constexpr const char* kMemory = "/dev/shm";
    bool hasMemory = access(kMemory, W_OK) == 0;
    std::filesystem::path place = hasMemory ? kMemory : std::filesystem::temp_directory_path();
    std::string name = (place / "tidewick-XXXXXX").string();
    path_ = std::string(mkdtemp(name.data())) + "/";
  }
  TemporaryFolder(const TemporaryFolder&) = delete;
  ~TemporaryFolder() {
    std::error_code ignored;
    std::filesystem::remove_all(path_, ignored);
  }
  const std::string& path() const { return path_; }  // ends with "/"

 private:
  std::string path_;
};

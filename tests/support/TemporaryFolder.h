#pragma once

#include <stdlib.h>

#include <filesystem>
#include <string>

// A new folder that is deleted together with this object.
class TemporaryFolder {
 public:
  TemporaryFolder() {
    std::string name = (std::filesystem::temp_directory_path() / "tidewick-XXXXXX").string();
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

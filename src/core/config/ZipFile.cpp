#include "core/config/ZipFile.h"

#include <zip.h>

#include <memory>

std::string readFromZip(const std::string& archive, const std::string& name) {
  constexpr zip_uint64_t kLargest = 64 << 20;  // an archive may claim any size
  zip_error_t error;
  zip_error_init(&error);
  zip_source_t* source = zip_source_buffer_create(archive.data(), archive.size(), 0, &error);
  if (!source) return {};
  std::unique_ptr<zip_t, void (*)(zip_t*)> zip(zip_open_from_source(source, ZIP_RDONLY, &error), zip_discard);
  if (!zip) {
    zip_source_free(source);
    return {};
  }
  zip_stat_t about;
  if (zip_stat(zip.get(), name.c_str(), 0, &about) != 0 || about.size > kLargest) return {};
  std::unique_ptr<zip_file_t, int (*)(zip_file_t*)> file(zip_fopen(zip.get(), name.c_str(), 0), zip_fclose);
  std::string bytes(about.size, '\0');
  if (!file || zip_fread(file.get(), bytes.data(), about.size) != static_cast<zip_int64_t>(about.size))
    return {};
  return bytes;
}

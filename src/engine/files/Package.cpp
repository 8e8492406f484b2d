#include "engine/files/Package.h"

#include <SDL_rwops.h>
#include <SDL_stdinc.h>

#include <cstring>

namespace engine {

bool Package::has(const std::string& path) {
  SDL_RWops* file = open(path);
  return file && SDL_RWclose(file) == 0;
}

std::string Package::read(const std::string& path) {
  SDL_RWops* file = open(path);
  size_t size = 0;
  void* data = file ? SDL_LoadFile_RW(file, &size, 1) : nullptr;
  std::string bytes(static_cast<const char*>(data), data ? size : 0);
  SDL_free(data);
  return bytes;
}

SDL_RWops* Package::open(const std::string& path) {
  // SDL looks for relative paths in the package.
  return SDL_RWFromFile(path.c_str() + (holds(path) ? std::strlen(kRoot) : 0), "rb");
}

}  // namespace engine

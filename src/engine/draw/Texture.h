#pragma once

#include <string>
#include <utility>
#include <vector>

#include "engine/base/Geometry.h"
#include "engine/base/Object.h"

struct SDL_Surface;
struct SDL_Texture;

namespace engine {

// A picture in the graphics card's memory. Colours are stored multiplied by their alpha. Without a window it
// has a size but no handle.
class Texture : public Object {
 public:
  static constexpr int kLargestSide = 4096;  // pixels

  // A render target: it can be drawn on, and is clear at first. Null when the size is out of bounds.
  static Texture* createTarget(int width, int height);
  // From pixels whose colours are multiplied by their alpha already.
  static Texture* create(SDL_Surface* pixels);
  ~Texture() override;
  // Call it when the graphics card has lost all textures: those from files are read again, and render targets
  // are clear.
  static void renewAll();

  int width() const { return width_; }  // pixels
  int height() const { return height_; }
  const std::string& name() const { return name_; }  // the file it came from, as it was asked for
  SDL_Texture* handle() const { return handle_; }
  // Whether the graphics card has lost it for good: whoever made the texture has to make it again.
  bool isLost() const;
  // Whether that part, in pixels from the top left, is opaque. Always false for textures smaller than the
  // screen.
  bool isOpaque(const Rect& area) const;

 private:
  friend class Textures;

  Texture();
  void upload(SDL_Surface* pixels);
  void makeTarget();

  std::string name_;
  SDL_Texture* handle_ = nullptr;
  int width_ = 0;
  int height_ = 0;
  bool isTarget_ = false;
  // From where to where each row is opaque; empty for small textures.
  std::vector<std::pair<int, int>> opaqueRows_;
};

// All textures that came from files, by name. Whoever holds a texture keeps it when it is dropped here.
class Textures {
 public:
  // Null, and one log line per name, when the file is missing, broken, or larger than 4096 pixels a side.
  static Texture* find(const std::string& file);
  // Reads the file in the background; `done` gets the texture, or null, on a later step.
  static void load(const std::string& file, const Handler<Texture*>& done);

  static void drop(const std::string& file);
  static void dropUnused();
  static void dropAll();

  // Keeps what was read from the file under its name; no pixels = the file is missing or broken.
  static Texture* keep(const std::string& file, SDL_Surface* pixels);
};

}  // namespace engine

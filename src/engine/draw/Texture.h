#pragma once

#include <string>

#include "engine/base/Object.h"

struct SDL_Texture;

namespace engine {

// A picture in the graphics card's memory. Colours are stored multiplied by their alpha.
class Texture : public Object {
 public:
  ~Texture() override;

  int width() const { return width_; }  // pixels
  int height() const { return height_; }
  const std::string& name() const { return name_; }  // the file it came from, as it was asked for
  SDL_Texture* handle() const { return handle_; }

 private:
  friend class Textures;
  friend class Canvas;

  std::string name_;
  SDL_Texture* handle_ = nullptr;
  int width_ = 0;
  int height_ = 0;
};

}  // namespace engine

#pragma once

#include <string>

#include "engine/base/Geometry.h"
#include "engine/draw/Texture.h"

namespace engine {

// What a sprite or a widget shows: a part of a texture, under the name the game asks for. Whoever holds a
// picture keeps its texture, too, whatever is dropped from the caches.
class Picture : public Object {
 public:
  std::string name;
  Ref<Texture> texture;
  Rect area;            // pixels of the texture, counted from its top left
  bool turned = false;  // stored turned by 90 degrees clockwise
  Vec2 offset;  // of the stored part's lower left corner in the whole picture, where clear rims were cut
  Size size;    // of the whole picture, in points
  bool isPlaceholder = false;  // stands for a picture that is missing
};

// All pictures by name.
//
// A name means: the frame of a loaded sheet; else a file of that name; else the frame of a sheet that lists
// it in the index of all sheets, which is then loaded. What is on the screen keeps its picture when its sheet
// is dropped.
class Pictures {
 public:
  // Null, and one log line per name, when there is no such picture.
  static Picture* find(const std::string& name);
  // The same without the log line, for callers that report it in their own way.
  static Picture* findSilently(const std::string& name);
  // Like find(), but never null: a visible placeholder stands for a missing picture.
  static Picture* findOrPlaceholder(const std::string& name);
  // Only a frame of a loaded or indexed sheet, or null; says nothing about a missing one.
  static Picture* frame(const std::string& name);

  // A sheet, or texture atlas, is "NAME.plist" with its picture beside it. Adding it again does nothing.
  static bool addSheet(const std::string& plist);
  // The same without holding up the game: reads and decodes in the background, and adds the sheet on a later
  // step. `done` then gets whether that worked.
  static void loadSheet(const std::string& plist, const Handler<bool>& done);
  static void dropSheet(const std::string& plist);
  static void dropTexture(const std::string& file);
  static void dropUnused();
  static void dropAll();
};

}  // namespace engine

#include "engine/draw/Picture.h"

#include <SDL.h>

#include <algorithm>
#include <map>
#include <optional>
#include <set>
#include <sstream>
#include <unordered_map>
#include <vector>

#include "engine/base/Log.h"
#include "engine/base/Scheduler.h"
#include "engine/draw/Decoder.h"
#include "engine/draw/Leftovers.h"
#include "engine/files/Files.h"
#include "engine/files/PropertyList.h"

namespace engine {
namespace {

// Lists each sheet, and indented below it the pictures that it holds.
constexpr const char* kIndexFile = "SheetIndex.txt";

struct Sheet {
  std::vector<Ref<Picture>> pictures;
  std::string next;  // the next part of a large sheet
};

struct State {
  std::map<std::string, Sheet> sheets;               // by the name of their property list
  std::unordered_map<std::string, Picture*> frames;  // of all loaded sheets
  std::map<std::string, Ref<Picture>> files;
  std::optional<std::unordered_map<std::string, std::string>> index;  // which sheet holds a picture
  Ref<Picture> placeholder;
};

State& state() {
  static auto* all = new State;
  return *all;
}

std::string folderOf(const std::string& file) {
  return file.substr(0, file.rfind('/') + 1);
}

std::string withoutEnding(const std::string& file) {
  size_t dot = file.rfind('.');
  return dot == std::string::npos || dot < folderOf(file).size() ? file : file.substr(0, dot);
}

// "{1,2}" and "{{1,2},{3,4}}": the numbers, as many as asked for.
template <size_t Count>
bool readNumbers(const std::string& text, float (&numbers)[Count]) {
  std::string plain = text;
  std::replace_if(plain.begin(), plain.end(), [](char c) { return c == '{' || c == '}' || c == ','; }, ' ');
  std::istringstream words(plain);
  for (float& number : numbers)
    if (!(words >> number)) return false;
  return true;
}

// Sheet packers have two sets of keys for the same facts.
const PropertyList& either(const PropertyList& frame, const char* key, const char* otherKey) {
  const PropertyList& value = frame[key];
  return value.isNothing() ? frame[otherKey] : value;
}

// Null when the entry lacks something or lies outside the sheet.
Picture* readFrame(const std::string& name, const PropertyList& frame, Texture* texture) {
  float area[4];
  if (!readNumbers(either(frame, "frame", "textureRect").text(), area)) return nullptr;
  float width = area[2];
  float height = area[3];
  float whole[2] = {width, height};
  readNumbers(either(frame, "sourceSize", "spriteSourceSize").text(), whole);
  float shift[2] = {0, 0};  // from the middle of the whole picture to that of the stored part
  readNumbers(either(frame, "offset", "spriteOffset").text(), shift);

  auto* picture = new Picture;
  picture->name = name;
  picture->texture = texture;
  picture->turned = either(frame, "rotated", "textureRotated").text() == "true";
  picture->area = {area[0], area[1], picture->turned ? height : width, picture->turned ? width : height};
  picture->offset = {(whole[0] - width) / 2 + shift[0], (whole[1] - height) / 2 + shift[1]};
  picture->size = {whole[0], whole[1]};
  const Rect& stored = picture->area;
  bool fits = stored.x >= 0 && stored.y >= 0 && width > 0 && height > 0 &&
              stored.right() <= texture->width() && stored.top() <= texture->height() && whole[0] > 0 &&
              whole[1] > 0;
  return fits ? picture : nullptr;
}

// The file with the sheet's pixels.
std::string textureOf(const std::string& plist, const PropertyList& list) {
  std::string file = either(list["metadata"], "textureFileName", "realTextureFileName").text();
  return file.empty() ? withoutEnding(plist) + ".png" : folderOf(plist) + file;
}

// The next part of a sheet that was too large for one texture; empty in the last one.
std::string nextOf(const std::string& plist, const PropertyList& list) {
  const std::string& next = list["metadata"]["nextSheet"].text();
  return next.empty() ? next : folderOf(plist) + next;
}

// Loads a sheet while the game goes on: its textures come one after the other, since each of them keeps the
// graphics card busy for a moment.
class SheetLoader : public Object {
 public:
  SheetLoader(const std::string& plist, const Handler<bool>& done) : plist_(plist), done_(done), self_(this) {
    load(plist);
  }

 private:
  void load(const std::string& plist) {
    PropertyList list = state().sheets.contains(plist) ? PropertyList() : PropertyList::read(plist);
    if (list.isNothing()) return Scheduler::once({this, &SheetLoader::finish}, 0);
    next_ = nextOf(plist, list);
    Textures::load(textureOf(plist, list), {this, &SheetLoader::arrived});
  }

  void arrived(Texture* texture) {
    textures_.push_back(texture);
    if (texture && !next_.empty()) return load(next_);
    finish(0);
  }

  void finish(float) {
    bool isWhole = textures_.empty() || textures_.back();
    Leftovers::keepOnce(plist_);
    done_(isWhole && Pictures::addSheet(plist_));
    self_ = nullptr;
  }

  std::string plist_;
  Handler<bool> done_;
  std::string next_;
  std::vector<Ref<Texture>> textures_;  // held until the sheet has them
  Ref<SheetLoader> self_;
};

const std::unordered_map<std::string, std::string>& sheetIndex() {
  if (!state().index) {
    state().index.emplace();
    std::istringstream text(Files::read(kIndexFile));
    std::string sheet;
    for (std::string line; std::getline(text, line);) {
      if (!line.empty() && line.back() == '\r') line.pop_back();
      size_t start = line.find_first_not_of(" \t");
      if (start == std::string::npos || line[start] == '#') continue;
      if (start == 0) {
        sheet = line;
      } else {
        state().index->emplace(line.substr(start), sheet);
      }
    }
  }
  return *state().index;
}

Picture* wholeTexture(const std::string& name, Texture* texture) {
  auto* picture = new Picture;
  picture->name = name;
  picture->texture = texture;
  picture->size = {static_cast<float>(texture->width()), static_cast<float>(texture->height())};
  picture->area = {{}, picture->size};
  return picture;
}

Picture* fromFile(const std::string& name) {
  auto known = state().files.find(name);
  if (known != state().files.end()) return known->second.get();
  if (!Files::exists(name)) return nullptr;
  Texture* texture = Textures::find(name);
  if (!texture) return nullptr;
  Picture* picture = wholeTexture(name, texture);
  state().files[name] = picture;
  return picture;
}

// Pink and black squares, which nobody takes for a part of the game.
Picture* placeholder() {
  if (!state().placeholder) {
    constexpr int kSide = 64;
    constexpr int kSquare = 16;
    Surface surface(SDL_CreateRGBSurfaceWithFormat(0, kSide, kSide, 32, SDL_PIXELFORMAT_RGBA32));
    for (int y = 0; y < kSide; y += kSquare) {
      for (int x = 0; x < kSide; x += kSquare) {
        SDL_Rect square = {x, y, kSquare, kSquare};
        bool pink = (x + y) / kSquare % 2 == 0;
        SDL_FillRect(surface.get(), &square,
                     SDL_MapRGBA(surface->format, pink ? 255 : 0, 0, pink ? 160 : 0, 255));
      }
    }
    state().placeholder = wholeTexture("placeholder", Texture::create(surface.get()));
    state().placeholder->isPlaceholder = true;
  }
  return state().placeholder.get();
}

// Drops a sheet with all its parts.
void forget(const std::string& plist) {
  auto found = state().sheets.find(plist);
  if (found == state().sheets.end()) return;
  Sheet sheet = std::move(found->second);
  state().sheets.erase(found);
  for (const Ref<Picture>& picture : sheet.pictures) {
    auto known = state().frames.find(picture->name);
    if (known != state().frames.end() && known->second == picture.get()) state().frames.erase(known);
  }
  forget(sheet.next);
}

// Several sheets may have a picture of the same name. When the one in use is forgotten, another sheet's takes
// its place.
void uncover() {
  for (const auto& [plist, sheet] : state().sheets)
    for (const Ref<Picture>& picture : sheet.pictures)
      state().frames.try_emplace(picture->name, picture.get());
}

}  // namespace

Picture* Pictures::frame(const std::string& name) {
  auto& frames = state().frames;
  auto known = frames.find(name);
  if (known != frames.end()) return known->second;
  auto listed = sheetIndex().find(name);
  if (listed == sheetIndex().end() || !addSheet(listed->second)) return nullptr;
  known = frames.find(name);
  return known == frames.end() ? nullptr : known->second;
}

Picture* Pictures::findSilently(const std::string& name) {
  auto known = state().frames.find(name);
  if (known != state().frames.end()) return known->second;
  Picture* picture = fromFile(name);
  return picture ? picture : frame(name);
}

Picture* Pictures::find(const std::string& name) {
  if (Picture* picture = findSilently(name)) return picture;
  if (Log::firstTime("picture " + name)) Log::error("No picture %s", name.c_str());
  return nullptr;
}

Picture* Pictures::findOrPlaceholder(const std::string& name) {
  Picture* picture = find(name);
  return picture ? picture : placeholder();
}

bool Pictures::addSheet(const std::string& plist) {
  if (state().sheets.contains(plist)) return true;
  PropertyList list = PropertyList::read(plist);
  if (list.isNothing()) return false;
  Texture* texture = Textures::find(textureOf(plist, list));
  if (!texture) return false;

  Sheet& sheet = state().sheets[plist];
  const PropertyList& frames = list["frames"];
  for (size_t i = 0; i < frames.keys().size(); ++i) {
    Picture* frame = readFrame(frames.keys()[i], frames.list()[i], texture);
    if (frame) {
      sheet.pictures.push_back(frame);
      state().frames[frame->name] = frame;
    } else if (Log::firstTime("sheet " + plist)) {
      Log::error("Broken picture %s in sheet %s", frames.keys()[i].c_str(), plist.c_str());
    }
  }
  sheet.next = nextOf(plist, list);
  return sheet.next.empty() || addSheet(sheet.next);
}

void Pictures::loadSheet(const std::string& plist, const Handler<bool>& done) {
  new SheetLoader(plist, done);
}

void Pictures::dropSheet(const std::string& plist) {
  forget(plist);
  uncover();
}

void Pictures::dropTexture(const std::string& file) {
  state().files.erase(file);
  Textures::drop(file);
}

void Pictures::dropUnused() {
  auto isUnused = [](const Ref<Picture>& picture) { return picture->owners() == 1; };
  std::set<std::string> parts;
  for (const auto& [plist, sheet] : state().sheets) parts.insert(sheet.next);
  std::vector<std::string> unused;
  for (const auto& [plist, sheet] : state().sheets) {
    if (Leftovers::isKept(plist) || parts.contains(plist)) continue;
    // The parts of a large sheet come and go together.
    bool isWholeUnused = true;
    for (auto part = state().sheets.find(plist); part != state().sheets.end() && isWholeUnused;
         part = state().sheets.find(part->second.next))
      isWholeUnused = std::all_of(part->second.pictures.begin(), part->second.pictures.end(), isUnused);
    if (isWholeUnused) unused.push_back(plist);
  }
  for (const std::string& plist : unused) forget(plist);
  uncover();
  std::erase_if(state().files,
                [&](const auto& entry) { return !Leftovers::isKept(entry.first) && isUnused(entry.second); });
  Textures::dropUnused();
}

void Pictures::dropAll() {
  state() = {};
  Textures::dropAll();
}

}  // namespace engine

#include "RoomTables.h"

#include <algorithm>
#include <cmath>

#include "TextTable.h"

namespace {

constexpr char kKeys[] =
    "# PLIST_NAME       the sheet with its pictures; a section without it is no fish\n"
    "# POINT_INFO       the shape that bullets hit: circles x,y,radius from the middle of a fish that swims "
    "up\n"
    "# LIFE_GOLD_VALUE  how many times the cannon's value it pays; \"20,40\" draws from that range\n"
    "# ANIM_NAME        the animation of its pictures; without one it is a single picture, FRAME_PREFIX.png\n"
    "# FRAME_PREFIX     what the names of its pictures begin with; behind a \",\" the degrees a second by "
    "which a\n"
    "#                  fish without an animation turns\n"
    "# BIT32            1 = its sheet is loaded with full colours\n"
    "# ROTATION         0 = a special fish that always keeps upright\n"
    "# SCALE            its size in tenths\n"
    "# MIN_FREE         when more than MAX_FREE of its pictures lie idle, they are reduced to this number\n"
    "# MAX_FREE\n"
    "# IF_BIG_FISH      1 = counts as a big fish in tasks\n";

// Circles along the body, near enough to each other that no bullet slips through.
std::string shapeOf(const Species& fish) {
  double radius = std::max(12.0, fish.width * 0.42);
  double span = std::max(0.0, fish.length * 0.94 - 2 * radius);
  int gaps = static_cast<int>(std::ceil(span / (radius * 1.7)));
  std::string text;
  for (int i = 0; i <= gaps; ++i) {
    long y = gaps == 0 ? 0 : std::lround(span / 2 - span * i / gaps);
    text += (i ? "|0," : "0,") + std::to_string(y) + "," + std::to_string(std::lround(radius));
  }
  return text;
}

std::string section(int number, const Species& fish) {
  constexpr int kBigLife = 10;
  constexpr int kRareLife = 50;
  bool big = fish.life >= kBigLife, rare = fish.life >= kRareLife;
  std::string text = "\n# " + fish.name + "\n[" + std::to_string(number) + "]\n";
  auto add = [&text](const char* key, const std::string& value) { text += key + (" = " + value) + "\n"; };
  add("PLIST_NAME", fish.sheet + ".plist");
  add("POINT_INFO", shapeOf(fish));
  add("LIFE_GOLD_VALUE", std::to_string(fish.life));
  add("ANIM_NAME", fish.anim);
  add("FRAME_PREFIX", fish.prefix);
  add("BIT32", "1");
  add("ROTATION", "1");
  add("SCALE", "10");
  add("MIN_FREE", rare ? "1" : big ? "3" : "12");
  add("MAX_FREE", rare ? "2" : big ? "8" : "40");
  add("IF_BIG_FISH", big ? "1" : "0");
  return text;
}

bool isIn(const Species& fish, char stage) {
  return fish.stages.find(stage) != std::string::npos;
}

const Species* find(const std::vector<Species>& species, bool special, int type, char stage) {
  for (const Species& fish : species)
    if (fish.special == special && fish.type == type && isIn(fish, stage)) return &fish;
  return nullptr;
}

// Kinds that are made of ordinary fish show the first of them where a picture is needed.
const Species* lookOf(const Special& special, const std::vector<Species>& species, char stage) {
  return special.types.empty() ? find(species, true, special.kind, stage)
                               : find(species, false, special.types.front(), stage);
}

bool hasTrack(const Sea& sea, int kind) {
  return std::any_of(sea.tracks().begin(), sea.tracks().end(), [kind](const Track& track) {
    const std::vector<int>& kinds = track.swimmer->types;
    return track.swimmer->table == "task" && std::find(kinds.begin(), kinds.end(), kind) != kinds.end();
  });
}

}  // namespace

std::vector<Special> readSpecials(const std::string& path, const Sea& sea) {
  constexpr int kChain = 7;  // ties fish that swim already
  std::vector<Special> all;
  for (TextTable lines(path); lines.next();) {
    Special one{lines.whole(0), lines.word(1), lines.whole(2), lines.whole(3), {}};
    for (size_t i = 4; i < lines.size(); ++i) one.types.push_back(lines.whole(i));
    if (one.kind != kChain && !hasTrack(sea, one.kind))
      lines.fail("no swimmer for special fish in curves.txt takes that kind");
    for (char stage : one.stages)
      if (!lookOf(one, sea.species(), stage))
        lines.fail(std::string("species.txt has none for room ") + stage);
    all.push_back(one);
  }
  return all;
}

std::string fishTable(const std::vector<Species>& species, char stage) {
  std::string text = std::string("# The fish types of room ") + stage +
                     ", one section each. Made by tools/tracks from\n" +
                     "# resources/art/species.txt: change it there.\n#\n" + kKeys;
  for (const Species& fish : species)
    if (!fish.special && isIn(fish, stage)) text += section(fish.type, fish);
  return text;
}

std::string taskTable(const std::vector<Species>& species, const std::vector<Special>& specials, char stage,
                      int wanted) {
  constexpr int kWantedSeconds = 50;
  constexpr int kWantedChance = 90;
  std::string text = std::string("# The special fish of room ") + stage +
                     ", one section for each kind. Made by tools/tracks from\n" +
                     "# resources/art/species.txt and resources/tracks/special.txt: change them there.\n#\n" +
                     kKeys +
                     "# TIME             seconds from one chance to come to the next\n"
                     "# RATE             how likely it then comes, per cent\n"
                     "# FISHKIND         the fish types that a chain, a formation or a bomb is made of\n";
  for (const Special& special : specials) {
    if (special.stages.find(stage) == std::string::npos) continue;
    text += section(special.kind, *lookOf(special, species, stage));
    bool isWanted = special.kind == wanted;
    text += "TIME = " + std::to_string(isWanted ? kWantedSeconds : special.seconds) + "\n";
    text += "RATE = " + std::to_string(isWanted ? kWantedChance : special.chance) + "\n";
    if (special.types.empty()) continue;
    text += "FISHKIND = ";
    for (int type : special.types) text += std::to_string(type) + ",";
    text.back() = '\n';
  }
  return text;
}

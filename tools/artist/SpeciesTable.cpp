#include "SpeciesTable.h"

#include <cmath>
#include <fstream>

namespace {

// A bent body reaches beyond the straight one, and some glow: so much clear room, in lengths and points.
constexpr double kRoomShare = 0.1;
constexpr double kRoom = 8;

}  // namespace

void addSpecies(const std::string& table, SheetText& sheet) {
  std::ifstream lines(table);
  std::string line;
  for (int number = 1; std::getline(lines, line); ++number) {
    std::vector<std::string> words = wordsOf(line);
    if (words.empty()) continue;
    std::string where = table + ":" + std::to_string(number);
    size_t first = words[0] == "task";  // special fish have a word more
    if (words.size() < first + 11) refuseLine(where, "something is missing at the end");
    if (words[first + 4] != sheet.name) continue;
    Request creature;
    creature.where = where;
    creature.name = words[first + 5] + "_##.png";
    creature.recipe = "creature";
    creature.values = {{"species", words[first + 1]}, {"anim", words[first + 6]},
                       {"frames", words[first + 7]},  {"seconds", words[first + 8]},
                       {"length", words[first + 9]},  {"across", words[first + 10]}};
    double length = creature.number("length");
    creature.width = std::ceil(creature.number("across") + 2 * (kRoom + kRoomShare * length));
    creature.height = std::ceil(length + 2 * kRoom);
    addPictures(creature, sheet);
  }
  if (sheet.pictures.empty()) refuseLine(table, "no creature has the sheet " + sheet.name);
}

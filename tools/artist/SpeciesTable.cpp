#include "SpeciesTable.h"

#include <algorithm>
#include <cmath>
#include <fstream>

namespace {

// The clear room around a creature, since a bent body reaches beyond the straight one, and some glow: a share
// of its length, and points.
constexpr double kRoomShare = 0.1;
constexpr double kRoom = 8;

// The columns that say what a creature looks like.
struct Row {
  std::string where;
  std::string name;
  std::string sheet;
  std::string prefix;
  std::string anim;
  std::string frames;
  std::string stroke;
  std::string length;
  std::string width;
};

std::vector<Row> readRows(const std::string& table) {
  std::vector<Row> rows;
  std::ifstream lines(table);
  std::string line;
  for (int number = 1; std::getline(lines, line); ++number) {
    std::vector<std::string> words = wordsOf(line);
    if (words.empty()) continue;
    std::string where = table + ":" + std::to_string(number);
    size_t first = words[0] == "task";  // special fish have a word more
    if (words.size() < first + 11) refuseLine(where, "something is missing at the end");
    const std::string* word = &words[first];
    rows.push_back({where, word[1], word[4], word[5], word[6], word[7], word[8], word[9], word[10]});
  }
  return rows;
}

}  // namespace

void addSpecies(const std::string& table, SheetText& sheet) {
  for (const Row& row : readRows(table)) {
    if (row.sheet != sheet.name) continue;
    Request creature;
    creature.where = row.where;
    creature.name = row.prefix + "_##.png";
    creature.recipe = "creature";
    creature.values = {{"species", row.name},   {"anim", row.anim},     {"frames", row.frames},
                       {"seconds", row.stroke}, {"length", row.length}, {"across", row.width}};
    double length = creature.number("length");
    creature.width = std::ceil(creature.number("across") + 2 * (kRoom + kRoomShare * length));
    creature.height = std::ceil(length + 2 * kRoom);
    addPictures(creature, sheet);
  }
}

void checkSpecies(const std::string& table, const std::vector<SheetText>& sheets) {
  for (const Row& row : readRows(table)) {
    bool known = std::any_of(sheets.begin(), sheets.end(),
                             [&](const SheetText& sheet) { return sheet.name == row.sheet; });
    if (!known) refuseLine(row.where, "there is no sheets/" + row.sheet + ".txt");
  }
}

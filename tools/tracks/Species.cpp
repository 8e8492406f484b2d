/*
 * Reads the species table into one record per line, taking the words from left to right.
 */
#include "Species.h"

#include "TextTable.h"

std::vector<Species> readSpecies(const std::string& path) {
  std::vector<Species> all;
  for (TextTable lines(path); lines.next();) {
    Species one;
    one.special = lines.is("task");
    // A leading "task" counts as 1 here, so the type is word 1 on such a line and word 0 on the
    // others.
    size_t next = one.special;
    one.type = lines.whole(next++);
    one.name = lines.word(next++);
    one.stages = lines.word(next++);
    one.life = lines.whole(next++);
    one.sheet = lines.word(next++);
    one.prefix = lines.word(next++);
    one.anim = lines.word(next++);
    next += 2;  // pictures and stroke
    one.length = lines.whole(next++);
    one.width = lines.whole(next++);
    all.push_back(one);
  }
  return all;
}

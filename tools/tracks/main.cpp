// Makes the game's fish data: tracks RESOURCES OUT reads the texts in RESOURCES/tracks/ and the creatures in
// RESOURCES/art/species.txt, and writes OUT/TrackEdit/ and OUT/toll/. A file that would stay the same is left
// alone.

#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <iterator>

#include "RoomTables.h"
#include "Sea.h"

namespace {

void write(const std::filesystem::path& path, const std::string& text) {
  // Both streams are binary, so the comparison sees the very bytes that would be written, line
  // ends included.
  std::ifstream old(path, std::ios::binary);
  if (old && std::string(std::istreambuf_iterator<char>(old), {}) == text) return;
  std::filesystem::create_directories(path.parent_path());
  std::ofstream file(path, std::ios::binary);
  file << text;
  // Flushing here brings a late write error to light; the destructor would close the file without
  // reporting it.
  if (file.flush()) return;
  std::fprintf(stderr, "can't write %s\n", path.c_str());
  std::exit(1);
}

// A list file, and the numbered files that it names.
class ListFile {
 public:
  ListFile(std::filesystem::path folder, std::string name, std::string subfolder)
      : folder_(std::move(folder)), name_(std::move(name)), subfolder_(std::move(subfolder)) {}
  // The list is written when the object goes out of scope, after the files it names. std::exit()
  // doesn't destroy local objects, so when write() fails on a numbered file the list on disk stays
  // as it was.
  ~ListFile() { write(folder_ / name_, list_); }

  void add(int id, const std::string& text) {
    std::string file = subfolder_ + "/" + std::to_string(id) + ".dat";
    write(folder_ / file, text);
    list_ += file + "\n";
  }

 private:
  std::filesystem::path folder_;
  std::string name_;
  std::string subfolder_;
  std::string list_;
};

// "(1,2,3)" and a line end.
std::string row(std::initializer_list<int> numbers) {
  std::string text = "(";
  for (int number : numbers) text += std::to_string(number) + ",";
  // Turns the last comma into the bracket, so there must be at least one number.
  text.back() = ')';
  return text + "\n";
}

std::string textOf(const Track& track) {
  std::string text;
  for (int type : track.swimmer->types) text += std::to_string(type) + ",";
  // A swimmer without types gets the line "0"; it also gives the next statement a comma to
  // replace. Types 3 and 7 make "3,7".
  if (text.empty()) text = "0,";
  text.back() = '\n';
  for (const TrackPlace& place : track.places) {
    char line[64];
    // lround rounds halves away from zero: 2.5 becomes 3 and -2.5 becomes -3.
    std::snprintf(line, sizeof line, "(%ld,%ld,%.1f,0)\n", std::lround(place.at.x), std::lround(place.at.y),
                  place.angle);
    text += line;
  }
  return text;
}

std::string textOf(const std::vector<Member>& members, bool isSchool) {
  std::string text = isSchool ? "1\n" : "0\n";  // 1 = may come as a school of its own
  // `big` goes out as 1 or 0, the first of six numbers.
  for (const Member& one : members) text += row({one.big, one.type, one.step, one.track, one.x, one.y});
  return text;
}

std::string textOf(const std::vector<Window>& windows) {
  std::string text;
  for (const Window& window : windows) {
    // A window from step 0 to 400 begins with "{0-400}", and its entries follow as rows of script
    // and offset.
    text += "{" + std::to_string(window.start) + "-" + std::to_string(window.end) + "}\n";
    for (const Window::Entry& entry : window.entries) text += row({entry.script, entry.offset});
  }
  return text;
}

std::string textOf(const std::vector<SwatchEntry>& entries) {
  std::string text;
  for (const SwatchEntry& one : entries)
    text += row({one.type, one.step, one.track, one.groupTrack, 0, 0, 0, 0, 0});
  return text;
}

}  // namespace

int main(int count, char** arguments) {
  if (count != 3) {
    std::fprintf(stderr, "usage: %s RESOURCES OUT\n", arguments[0]);
    return 1;
  }
  std::filesystem::path resources = arguments[1], out = arguments[2];
  // Sea's texts are all read before the first write, so a fault that ends the program there leaves
  // OUT untouched. special.txt comes later, when the numbered track files are already out.
  Sea sea(readSpecies(resources / "art/species.txt"));
  sea.readCurves(resources / "tracks/curves.txt");
  sea.readSchools(resources / "tracks/schools.txt");
  sea.readLineups(resources / "tracks/lineups.txt");
  sea.readSwatches(resources / "tracks/swatches.txt");
  sea.readStages(resources / "tracks/stages.txt");

  for (const char* table : {"big", "small", "task"}) {
    // Made anew in each round, so that its destructor writes the list of one table before the next
    // begins.
    ListFile list(out / "TrackEdit", std::string("track") + table + ".dat", table);
    for (const Track& track : sea.tracks())
      if (track.swimmer->table == table) list.add(track.id, textOf(track));
  }
  // This list and the two below live until main returns, and only then are their list files
  // written.
  ListFile scripts(out / "TrackEdit", "script.dat", "script");
  // 999 is still a school and gets "1"; 1000 is the first to get "0". The map runs by ascending
  // id, which keeps the order of the list stable.
  for (const auto& [id, members] : sea.scripts()) scripts.add(id, textOf(members, id < kFirstFormation));
  ListFile lineups(out / "TrackEdit", "LineUp.dat", "lineup");
  for (const auto& [id, windows] : sea.lineups()) lineups.add(id, textOf(windows));
  ListFile swatches(out / "TrackEdit", "randSwatch.dat", "swatch");
  for (const auto& [id, entries] : sea.swatches()) swatches.add(id, textOf(entries));

  std::vector<Special> specials = readSpecials(resources / "tracks/special.txt", sea);
  // `stage` is a character, not a number: '1' is appended as it stands and gives
  // "toll1_fish.conf".
  for (char stage = '1'; stage <= '5'; ++stage) {
    write(out / "toll" / (std::string("toll") + stage + "_fish.conf"), fishTable(sea.species(), stage));
    write(out / "toll" / (std::string("toll") + stage + "_task.ini"),
          taskTable(sea.species(), specials, stage));
  }
  // `number` only names the files, while `like` picks the room: stage 12 like '3' gets the same
  // fish table as room 3, under "toll12_fish.conf". Numbers 1 to 5 would replace the room files
  // written above.
  for (const Stage& stage : sea.stages()) {
    std::string file = "toll" + std::to_string(stage.number);
    write(out / "toll" / (file + "_fish.conf"), fishTable(sea.species(), stage.like));
    write(out / "toll" / (file + "_task.ini"), taskTable(sea.species(), specials, stage.like, stage.special));
  }
}

#include "Sea.h"

#include <algorithm>
#include <cmath>

#include "Dice.h"
#include "Director.h"

namespace {

constexpr int kMaxMembers = 32;  // of one script

// A place in a school that swims up: how far behind its first fish, and how far to the right.
struct Berth {
  double behind = 0;
  double side = 0;
};

// A loose shoal: fish somewhere in an oval, none too near to another.
std::vector<Berth> cloud(int count, double apart, Dice& dice) {
  std::vector<Berth> berths;
  double length = apart * std::sqrt(count) * 1.5, width = length * 0.45;
  for (int tries = 0; static_cast<int>(berths.size()) < count; ++tries) {
    double x = dice.share() * 2 - 1, y = dice.share() * 2 - 1;
    if (x * x + y * y > 1) continue;
    Berth berth{(x + 1) / 2 * length, y * width / 2};
    double room = apart * (tries < 4000 ? 1 : 0.6);
    bool free = std::none_of(berths.begin(), berths.end(), [&](const Berth& other) {
      return std::hypot(other.behind - berth.behind, (other.side - berth.side) * 1.6) < room;
    });
    if (free || tries > 8000) berths.push_back(berth);
  }
  return berths;
}

std::vector<Berth> berthsOf(const TextTable& line, const std::string& form, int count, double apart,
                            Dice& dice) {
  if (form == "cloud") return cloud(count, apart, dice);
  std::vector<Berth> berths;
  for (int i = 0; i < count; ++i) {
    int pair = (i + 1) / 2, side = i % 2 ? 1 : -1;
    if (form == "line")
      berths.push_back({i * apart, 0});
    else if (form == "wedge")
      berths.push_back({pair * apart * 0.8, side * pair * apart * 0.6});
    else if (form == "pairs")
      berths.push_back({i / 2 * apart, side * apart * 0.4});
    else
      line.fail("a school is a cloud, a line, a wedge or pairs");
  }
  return berths;
}

// The direction across a track at its middle: the one that leads up, or to the right when the track itself
// goes straight up or down.
Place asideOf(const Track& track) {
  double angle = track.places[track.places.size() / 2].angle * kPi / 180;
  Place aside{-std::cos(angle), std::sin(angle)};
  return aside.y < -0.01 || (aside.y < 0.01 && aside.x < 0) ? aside * -1 : aside;
}

int stepsIn(double seconds) {
  return static_cast<int>(std::lround(seconds * kStepsPerSecond));
}

// The fish of a line-up's line: one behind the other, or in a figure.
std::vector<Berth> streamOf(const TextTable& line, const Figures& figures) {
  double apart = line.option("apart", 40);
  std::vector<Berth> berths;
  if (line.word(3) != "figure") {
    for (int i = 0; i < line.whole(3); ++i) berths.push_back({i * apart, 0});
    return berths;
  }
  auto figure = figures.find(line.word(4));
  if (figure == figures.end()) line.fail("no such figure: " + line.word(4));
  const std::vector<std::string>& rows = figure->second;
  for (size_t row = 0; row < rows.size(); ++row)
    for (size_t column = 0; column < rows[row].size(); ++column)
      if (rows[row][column] == 'x')
        berths.push_back(
            {(rows[row].size() - 1 - column) * apart, ((rows.size() - 1) / 2.0 - row) * apart * 0.8});
  std::sort(berths.begin(), berths.end(), [](const Berth& a, const Berth& b) { return a.behind < b.behind; });
  return berths;
}

}  // namespace

const Species& Sea::speciesOf(const TextTable& line, size_t word) const {
  for (const Species& one : species_)
    if (one.name == line.word(word)) return one;
  line.fail("no such creature in species.txt: " + line.word(word));
}

const Swimmer& Sea::swimmerOf(const TextTable& line, size_t word) const {
  for (const Swimmer& one : swimmers_)
    if (one.name == line.word(word)) return one;
  line.fail("no such swimmer: " + line.word(word));
}

void Sea::readCurves(const std::string& path) {
  TextTable lines(path);
  bool more = lines.next();
  for (; more && lines.is("swimmer"); more = lines.next()) {
    Swimmer one;
    one.name = lines.word(1);
    one.table = lines.word(2);
    one.firstId = lines.whole(3);
    one.speed = lines.number(4);
    one.pulse = lines.number(5) / 100;
    one.turn = lines.number(6);
    one.margin = lines.number(7);
    for (size_t i = 8; i < lines.size(); ++i) one.types.push_back(lines.whole(i));
    swimmers_.push_back(one);
  }
  while (more) {  // no swimmer is added any more: tracks point to them
    if (!lines.is("curve")) lines.fail("a line that begins with 'curve' is missing here");
    int number = lines.whole(1);
    if (number < 1 || number >= kFlipped) lines.fail("curves are numbered from 1 to 99");
    std::vector<const Swimmer*> swimmers;
    for (size_t i = 2; i < lines.size(); ++i) {
      swimmers.push_back(&swimmerOf(lines, i));
      int id = swimmers.back()->firstId + number;
      if (std::any_of(tracks_.begin(), tracks_.end(), [id](const Track& track) { return track.id == id; }))
        lines.fail("there is a track " + std::to_string(id) + " already");
    }
    Curve curve;
    more = curve.read(lines);
    for (const Swimmer* swimmer : swimmers)
      for (int variant : {0, kFlipped, kMirrored, kMirrored + kFlipped})
        tracks_.push_back({swimmer->firstId + variant + number, swimmer,
                           curve.track(*swimmer, variant >= kMirrored, variant % kMirrored != 0)});
  }
}

const Track& Sea::trackOf(const TextTable& line, size_t swimmerWord) const {
  int id = swimmerOf(line, swimmerWord).firstId + line.whole(swimmerWord + 1) +
           (line.has("mirrored") ? kMirrored : 0) + (line.has("flipped") ? kFlipped : 0);
  for (const Track& track : tracks_)
    if (track.id == id) return track;
  line.fail("that swimmer doesn't take that curve");
}

void Sea::readSchools(const std::string& path) {
  for (TextTable lines(path); lines.next();) {
    if (!lines.is("school")) lines.fail("a line that begins with 'school' is missing here");
    School school;
    school.id = lines.whole(1);
    school.swimmer = &swimmerOf(lines, 2);
    const Species& species = speciesOf(lines, 3);
    int count = lines.whole(5);
    if (count < 1 || count >= kMaxMembers) lines.fail("a school has 1 to 31 fish");
    Dice dice(school.id);
    double perStep = school.swimmer->speed / kStepsPerSecond;
    std::vector<Member>& members = scripts_[school.id];
    for (const Berth& berth : berthsOf(lines, lines.word(4), count, lines.option("apart", 40), dice)) {
      int step = 1 + static_cast<int>(std::lround(berth.behind / perStep));
      members.push_back({school.swimmer->table == "big", species.type, step, 0, 0,
                         static_cast<int>(std::lround(berth.side))});
      school.steps = std::max(school.steps, step);
    }
    school.type = species.type;
    school.count = count;
    schools_.push_back(school);
  }
}

void Sea::readLineups(const std::string& path) {
  TextTable lines(path);
  Figures figures;
  std::vector<Window>* windows = nullptr;
  for (bool more = lines.next(); more;) {
    if (lines.is("figure")) {
      std::vector<std::string>& rows = figures[lines.word(1)];
      while ((more = lines.next()) && lines.is("|")) rows.push_back(lines.word(1));
      continue;
    }
    if (lines.is("lineup"))
      windows = &lineups_[lines.whole(1)];
    else if (!windows)
      lines.fail("a line that begins with 'lineup' is missing here");
    else if (lines.is("window"))
      windows->push_back({stepsIn(lines.number(1)), stepsIn(lines.number(2)), {}});
    else if (windows->empty())
      lines.fail("a window comes first");
    else
      addStream(lines, figures, windows->back());
    more = lines.next();
  }
}

void Sea::addStream(const TextTable& line, const Figures& figures, Window& window) {
  const Track& track = trackOf(line, 0);
  const Species& species = speciesOf(line, 2);
  double perStep = track.swimmer->speed / kStepsPerSecond, side = line.option("side", 0);
  int after = stepsIn(line.option("after", 0)), count = 0;
  for (const Berth& berth : streamOf(line, figures)) {
    if (count++ % kMaxMembers == 0) window.entries.push_back({++lastFormation_, after});
    int step = 1 + static_cast<int>(std::lround(berth.behind / perStep));
    if (window.start + after + step > window.end)
      line.fail("the window closes before the last fish has come");
    Place aside = asideOf(track) * (berth.side + side);
    scripts_[lastFormation_].push_back({track.swimmer->table == "big", species.type, step, track.id,
                                        static_cast<int>(std::lround(aside.x)),
                                        static_cast<int>(std::lround(aside.y))});
  }
}

void Sea::readSwatches(const std::string& path) {
  for (TextTable lines(path); lines.next();) {
    if (!lines.is("swatch")) lines.fail("a line that begins with 'swatch' is missing here");
    Director director(*this, lines.whole(1));
    swatches_[lines.whole(1)] = director.plan(stepsIn(lines.option("seconds", 300)), lines.option("from", 42),
                                              lines.option("to", 54));
  }
}

void Sea::readStages(const std::string& path) {
  constexpr int kSeconds = 300;
  for (TextTable line(path); line.next();) {
    if (!line.is("stage") || !line.has("kinds"))
      line.fail("it reads: stage NUMBER like ROOM wants TYPE kinds TYPE ...");
    Stage stage;
    stage.number = line.whole(1);
    stage.like = static_cast<char>('0' + static_cast<int>(line.option("like", 1)));
    stage.special = static_cast<int>(line.option("special", 0));
    std::vector<int> kinds;
    for (size_t i = line.size(); line.word(i - 1) != "kinds"; --i) kinds.push_back(line.whole(i - 1));
    Director director(*this, stage.number, kinds, static_cast<int>(line.option("wants", 0)));
    swatches_[kFirstStageSwatch + stage.number] = director.plan(stepsIn(kSeconds), 42, 54);
    stages_.push_back(stage);
  }
}

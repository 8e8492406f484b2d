#include "Reader.h"

#include <algorithm>
#include <cctype>
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <fstream>
#include <map>
#include <sstream>

namespace {

// The lines of a file with their numbers, without comments and empty ones.
class Lines {
 public:
  explicit Lines(const std::string& name) : name_(name), file_(name) {
    if (!file_) refuse("can't be read");
  }
  bool next(std::string& line) {
    while (std::getline(file_, line)) {
      ++number_;
      if (line.find_first_not_of(" \t") != std::string::npos && line[0] != '#') return true;
    }
    return false;
  }
  [[noreturn]] void refuse(const std::string& why) const {
    std::fprintf(stderr, "%s:%d: %s\n", name_.c_str(), number_, why.c_str());
    std::exit(1);
  }

 private:
  std::string name_;
  std::ifstream file_;
  int number_ = 0;
};

// "A4", "F#3" or plain Hertz; 0 when it is neither.
double pitch(const std::string& text) {
  constexpr const char* kNames = "C D EF G A B";  // the place is the half-tone
  if (text.empty()) return 0;
  if (std::isdigit(text[0])) return std::atof(text.c_str());
  const char* name = std::strchr(kNames, text[0]);
  if (!name || *name == ' ') return 0;
  size_t at = 1;
  int halfTone = static_cast<int>(name - kNames);
  if (text.size() > at && text[at] == '#') ++halfTone, ++at;
  if (text.size() > at && text[at] == 'b') --halfTone, ++at;
  if (text.size() != at + 1 || !std::isdigit(text[at])) return 0;
  int fromA4 = halfTone - 9 + 12 * (text[at] - '0' - 4);
  return 440 * std::pow(2, fromA4 / 12.0);
}

Note readEffectNote(std::istringstream& words, const std::string& instrument, const Lines& lines) {
  std::string tone;
  Note note{instrument, 0, 0, 0, 0, 0};
  if (!isInstrument(instrument)) lines.refuse("no instrument " + instrument);
  if (!(words >> tone >> note.start >> note.length >> note.loud)) {
    lines.refuse("a note is: INSTRUMENT PITCH START LENGTH LOUDNESS");
  }
  size_t glide = tone.find('>');
  note.from = pitch(tone.substr(0, glide));
  note.to = glide == std::string::npos ? note.from : pitch(tone.substr(glide + 1));
  if (note.from <= 0 || note.to <= 0 || note.length <= 0) lines.refuse("no such note: " + tone);
  return note;
}

using Bar = std::vector<std::string>;

struct Voice {
  std::string instrument;
  double loud = 1;
  double place = 0;
  double time = 0;  // s, where its next bar begins
  Bar last;
};

// People who play together lean on the first beat, and touch lightly what lies between the beats.
double accent(size_t sign, size_t signs) {
  size_t beats = signs % 3 == 0 && signs % 4 != 0 ? 3 : 4;
  if (sign == 0) return 1;
  return sign * beats % signs == 0 ? 0.9 : 0.78;
}

// One line of bars. Each bar is shared out evenly among its signs.
void readBars(std::istringstream& words, Voice& voice, double barLength, Song& song, const Lines& lines) {
  std::vector<Bar> bars;
  std::string word;
  while (words >> word) {
    if (word == "|") {
      bars.emplace_back();
    } else if (bars.empty()) {
      lines.refuse("bars begin with |");
    } else {
      bars.back().push_back(word);
    }
  }
  if (!bars.empty() && bars.back().empty()) bars.pop_back();
  std::vector<size_t> held;  // the notes that a following "-" makes longer
  for (Bar& bar : bars) {
    if (bar == Bar{"%"}) bar = voice.last;
    if (bar.empty()) lines.refuse("an empty bar; a rest is .");
    double step = barLength / static_cast<double>(bar.size());
    for (size_t at = 0; at < bar.size(); ++at) {
      const std::string& sign = bar[at];
      if (sign == "-") {
        for (size_t note : held) song.notes[note].length += step;
      } else {
        held.clear();
        std::istringstream tones(sign);
        std::string tone;
        while (sign != "." && std::getline(tones, tone, '+')) {
          double hertz = pitch(tone);
          if (hertz <= 0) lines.refuse("no such note: " + tone);
          held.push_back(song.notes.size());
          double loud = voice.loud * accent(at, bar.size());
          song.notes.push_back({voice.instrument, hertz, hertz, voice.time, step, loud, voice.place});
        }
      }
      voice.time += step;
    }
    voice.last = bar;
  }
  song.length = std::max(song.length, voice.time);
}

}  // namespace

std::vector<Effect> readEffects(const std::string& file) {
  Lines lines(file);
  std::vector<Effect> effects;
  std::string line;
  while (lines.next(line)) {
    std::istringstream words(line);
    std::string first;
    words >> first;
    if (std::isdigit(first[0])) {
      effects.push_back({std::atoi(first.c_str()), 0, {}});
    } else if (effects.empty()) {
      lines.refuse("an effect begins with its number");
    } else if (first == "loop") {
      if (!(words >> effects.back().loop) || effects.back().loop <= 0) lines.refuse("a loop has a length");
    } else {
      effects.back().notes.push_back(readEffectNote(words, first, lines));
    }
  }
  return effects;
}

Song readSong(const std::string& file) {
  Lines lines(file);
  Song song;
  std::map<std::string, Voice> voices;
  double barLength = 2;
  std::string line;
  while (lines.next(line)) {
    std::istringstream words(line);
    std::string first;
    words >> first;
    if (first == "tempo") {
      double beats = 0;
      if (!(words >> beats) || beats <= 0) lines.refuse("tempo is in beats a minute");
      barLength = 4 * 60 / beats;
    } else if (first == "voice") {
      std::string name;
      Voice voice;
      if (!(words >> name >> voice.instrument >> voice.loud))
        lines.refuse("a voice is: voice NAME INSTRUMENT LOUDNESS [PLACE]");
      words >> voice.place;
      if (!isInstrument(voice.instrument)) lines.refuse("no instrument " + voice.instrument);
      voices[name] = voice;
    } else if (voices.contains(first)) {
      readBars(words, voices[first], barLength, song, lines);
    } else {
      lines.refuse("no voice " + first);
    }
  }
  for (const auto& [name, voice] : voices) {
    if (voice.time < song.length - barLength / 2) lines.refuse(name + " has fewer bars than the others");
  }
  return song;
}

std::vector<Utterance> readUtterances(const std::string& file) {
  Lines lines(file);
  std::vector<std::pair<int, Speaker>> speakers;
  std::vector<Utterance> utterances;
  std::string line;
  while (lines.next(line)) {
    std::istringstream words(line);
    int number = 0;
    Speaker speaker;
    if (line.starts_with("speaker")) {
      std::string word;
      if (!(words >> word >> number >> speaker.pitch >> speaker.head))
        lines.refuse("a speaker is: speaker FIRST-NUMBER PITCH HEAD");
      speakers.emplace_back(number, speaker);
      continue;
    }
    std::string sounds;
    if (!(words >> number) || !std::getline(words, sounds) || speak(sounds, speaker).empty())
      lines.refuse("no such sounds: " + line);
    for (const auto& [first, who] : speakers) utterances.push_back({first + number, sounds, who});
  }
  return utterances;
}

#pragma once

#include <string>
#include <vector>

constexpr int kRate = 44100;  // samples a second

// One note to play.
struct Note {
  std::string instrument;
  double from = 440;  // Hz; glides to `to` over its length
  double to = 440;
  double start = 0;   // s
  double length = 1;  // s that it is held; most instruments ring on
  double loud = 1;
  double place = 0;  // -1 is all the way to the left, 1 to the right
};

// The sound of a note from its start to its end, -1 to 1. Unknown instruments give none.
std::vector<float> play(const Note& note);
bool isInstrument(const std::string& name);

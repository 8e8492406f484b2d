#pragma once

#include <string>
#include <vector>

#include "Instruments.h"
#include "Speech.h"

struct Effect {
  int number = 0;
  double loop = 0;  // s; 0 = it is not made to be looped
  std::vector<Note> notes;
};

struct Song {
  double length = 0;  // s
  std::vector<Note> notes;
};

struct Utterance {
  int number = 0;
  std::string sounds;
  Speaker speaker;
};

// The formats are described at the top of the files in resources/sounds/. A fault ends the program with the
// file's name, the line and the reason.
std::vector<Effect> readEffects(const std::string& file);
Song readSong(const std::string& file);
std::vector<Utterance> readUtterances(const std::string& file);

#pragma once

#include <string>
#include <vector>

#include "Mixer.h"

// What the game's creatures say: their voices are small, and they speak as plainly as a toy does.

struct Speaker {
  double pitch = 150;  // Hz
  double head = 1.15;  // how much smaller the head is than a man's; a smaller one raises the formants
};

// One utterance, as a row of sounds: "p ae s". resources/sounds/voices-cards.txt lists them. Empty when one
// of them is unknown.
Sound speak(const std::string& sounds, const Speaker& speaker);

#pragma once

#include "Request.h"
#include "Style.h"

// What a cannon wears on both sides.
enum class Crest { kNone, kFins, kWings, kHorns, kCrystals, kFlames, kPetals };

struct Make {
  const char* name;
  const char* metal;
  const char* trim;
  const char* core;  // what glows in it, and what it shoots
  Crest crest;
};

// What the request's cannon is like, by its kind, 0 to 24.
const Make& makeOf(const Request& request);
// The colour of a shot: `color` if it is given, else that of its cannon.
style::Tone shotTone(const Request& request);

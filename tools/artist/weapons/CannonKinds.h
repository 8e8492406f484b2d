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

// The one that the request names by its kind, 0 to 24.
const Make& makeOf(const Request& request);
// What it shoots has its own colour, or that of the cannon it belongs to.
style::Tone shotTone(const Request& request);

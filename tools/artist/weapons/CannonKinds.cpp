#include "CannonKinds.h"

#include <iterator>

namespace {

// By kind. 1 to 5 come with the VIP levels, the others from events or the store.
constexpr Make kMakes[] = {{"Harbour Gun", "#6d93c4", "honey", "#7ff0ff", Crest::kNone},
                           {"Coral Gun", "#ff7a66", "cream", "#ffe37a", Crest::kFins},
                           {"Kelp Gun", "#35b56a", "lime", "#d8ff7a", Crest::kFins},
                           {"Violet Tide", "#8f63e0", "#ffd0f5", "#ff9df2", Crest::kWings},
                           {"Ruby Roar", "#dd2f48", "gold", "#ffb03a", Crest::kHorns},
                           {"Golden Admiral", "#ffbe26", "#fff6cf", "#ff4f5f", Crest::kWings},
                           {"Storm Caller", "#2f55b8", "#a7e3ff", "#5fd8ff", Crest::kHorns},
                           {"Frost Breath", "#a9e4f7", "#ffffff", "#4fb8ff", Crest::kCrystals},
                           {"Fire Drake", "#f2541f", "gold", "#ffe14a", Crest::kFlames},
                           {"Thunderhead", "#5a3fa8", "#ffe14a", "#fff27a", Crest::kHorns},
                           {"Pearl Singer", "#f7e6ee", "#ff9fbd", "#ffc6dc", Crest::kPetals},
                           {"Sea Dragon", "#d3302b", "gold", "#7fffd0", Crest::kHorns},
                           {"Jade Emperor", "#22b07a", "gold", "#b4ffd0", Crest::kWings},
                           {"Candy Gun", "#ff8fc4", "#ffffff", "#8ff0ff", Crest::kPetals},
                           {"Starlight", "#27356f", "gold", "#fff4b0", Crest::kWings},
                           {"Shark Jaw", "#7f97ad", "#f4fbff", "#ff5f5f", Crest::kFins},
                           {"Lotus", "#ff9fb8", "#7fdc8a", "#fff2a0", Crest::kPetals},
                           {"Kraken Arm", "#7b35cf", "#ffb2f2", "#c98aff", Crest::kHorns},
                           {"Phoenix", "#ff8a1c", "#fff0a0", "#ff4a2a", Crest::kFlames},
                           {"Glacier", "#3f8fe8", "#d9f6ff", "#a0f0ff", Crest::kCrystals},
                           {"Black Pearl", "#353b5a", "gold", "#d5dcff", Crest::kFins},
                           {"Coral Queen", "#f25f8f", "gold", "#ffd0dc", Crest::kPetals},
                           {"Sunfire", "#ffb01f", "#ff5f2a", "#fffbe0", Crest::kFlames},
                           {"Moon Shadow", "#8f9bd6", "#eef2ff", "#c4b0ff", Crest::kWings},
                           {"Leviathan", "#138a94", "gold", "#5fffe0", Crest::kCrystals}};

}  // namespace

const Make& makeOf(const Request& request) {
  int kind = static_cast<int>(request.number("kind"));
  if (kind < 0 || kind >= static_cast<int>(std::size(kMakes)))
    refuse(request, "no cannon of kind " + request.text("kind"));
  return kMakes[kind];
}

style::Tone shotTone(const Request& request) {
  return style::tone(request.has("color") ? request.text("color") : makeOf(request).core);
}

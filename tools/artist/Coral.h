#pragma once

#include "Figure.h"

// What grows and lies on the sea floor. All stand on a point, as wide and high as told, in the scene's
// points.
namespace coral {

// Colours of one plant; `deep` is its own shade.
struct Growth {
  double x = 0;
  double y = 0;  // where it stands
  double size = 60;
  style::Tone tone;
  unsigned seed = 1;
};

void rock(Figure& scene, const Growth& growth, double width);
void branches(Figure& scene, const Growth& growth);  // a bush of antlers
void fan(Figure& scene, const Growth& growth);       // flat, finely veined
void brain(Figure& scene, const Growth& growth);     // a furrowed dome
void tubes(Figure& scene, const Growth& growth);     // sponges like organ pipes
void anemone(Figure& scene, const Growth& growth);   // a cushion of soft arms
void grass(Figure& scene, const Growth& growth);     // a tuft of blades
void kelp(Figure& scene, const Growth& growth);      // a long stem with leaves
void starfish(Figure& scene, const Growth& growth);
void shell(Figure& scene, const Growth& growth);

}  // namespace coral

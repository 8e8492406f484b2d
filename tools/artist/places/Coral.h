#pragma once

#include "Figure.h"

// What grows and lies on the sea floor.
namespace coral {

struct Growth {
  double x = 0;  // where it stands, in points of the scene
  double y = 0;
  double size = 60;  // its height, about
  style::Tone tone;
  unsigned seed = 1;  // no two are quite alike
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

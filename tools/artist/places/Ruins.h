#pragma once

#include "Figure.h"

// What people have left on the sea floor, in the scene's points. Each stands on (x, y).
namespace ruins {

// A wooden ship of that length, which lies on its side.
void ship(Figure& scene, double x, double y, double length, const style::Tone& wood);
// `whole` is the share of the column that still stands.
void column(Figure& scene, double x, double y, double height, double whole, const style::Tone& stone);
// Two columns with a gable, seen from the front.
void gate(Figure& scene, double x, double y, double height, const style::Tone& stone);
void jar(Figure& scene, double x, double y, double height, double lean, const style::Tone& clay);
void anchor(Figure& scene, double x, double y, double height, double lean, const style::Tone& iron);

}  // namespace ruins

#pragma once

#include "Figure.h"

// Arms that trail behind a head, alike on both sides.
struct Arms {
  double x = 60;     // where they begin
  double roots = 6;  // how far from the middle the outermost begins
  double tips = 12;  // and ends
  double length = 40;
  int count = 8;
  double thick = 5;
  double thin = 1.5;
  double wave = 2;       // how far they swing aside
  bool suckers = false;  // pale dots along them
};

// The arms open and close once in a stroke.
void drawArms(Figure& figure, const Arms& arms, const Skin& skin, double phase);

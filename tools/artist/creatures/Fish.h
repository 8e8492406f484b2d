#pragma once

#include <optional>

#include "Figure.h"

// How the fins of a fish are painted.
struct FinPaint {
  style::Tone inner;
  style::Tone outer;
  style::Tone rim;
  double rimWidth = 0;  // units
  double opacity = 0.94;
  double jagged = 0;
  Marks marks = nullptr;
  int rays = 0;  // 0 = as many as fit
};

// The plan of a fish, seen from its side. Fins are given by their free edges, from the head to the tail; a
// tail from above to below. Their roots follow the body. What is empty is left out.
struct Fish {
  Line body;
  Skin skin;
  FinPaint fins;
  Line tail;
  Line back;
  Line belly;
  Line chest;
  Line side;  // the fin that rows as the fish swims; its root is the line between its ends
  Eye eye;
  Line mouth;
  std::optional<FinPaint> sideFin = std::nullopt;  // when it differs from the others
};

void drawFish(Figure& figure, const Fish& fish, double phase);

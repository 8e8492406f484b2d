#pragma once

#include "engine/base/Object.h"

namespace engine {

class Action;

// Shows the node and all below it through moving water: a grid of columns x rows whose corners rise and sink
// `count` times, by `height` points, towards the eye.
Action* waves(float seconds, int columns, int rows, int count, float height);

}  // namespace engine

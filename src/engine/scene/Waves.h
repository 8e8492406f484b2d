#pragma once

namespace engine {

class Action;

// Shows the node, and all below it, under water that moves: the corners of a grid of columns x rows rise and
// sink `count` times, by `height` points towards the eye.
Action* waves(float seconds, int columns, int rows, int count, float height);

}  // namespace engine

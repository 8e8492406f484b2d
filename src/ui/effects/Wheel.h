#pragma once

#include "engine/base/Object.h"

namespace engine {
class Node;
}

// Turns a wheel of fortune: some rounds, slower and slower, until the middle of the slot stands at the top.
// The wheel has `slots` equal slots, numbered clockwise from 1; slot 1 begins at the top of the wheel.
// `stopped` is called 5 s later.
void spinWheel(engine::Node* wheel, int slot, int slots, const engine::Handler<>& stopped);

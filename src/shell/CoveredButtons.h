#pragma once

#include <string>

namespace engine {
class Node;
}

// Buttons that the player sees and can't press, since something that he doesn't see takes their touches. One
// line for each; empty when all is well.
std::string coveredButtons(const engine::Node& screen);

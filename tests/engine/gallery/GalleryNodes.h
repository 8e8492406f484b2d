#pragma once

namespace engine {
class Node;
}

// The part of the gallery without widgets: one of each kind of node, on 1136 x 350 points. After 0.5 s on the
// stage only the particles still move.
engine::Node* galleryNodes();

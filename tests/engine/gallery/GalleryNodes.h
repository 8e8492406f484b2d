#pragma once

namespace engine {
class Node;
}

// The part of the gallery that shows what is drawn without widgets: one of each, 1136 x 350 points, in the
// state it keeps from 0.5 s after it came to the stage.
engine::Node* galleryNodes();

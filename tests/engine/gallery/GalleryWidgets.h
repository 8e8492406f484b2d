#pragma once

#include <string>

namespace engine {
class Widget;
}

// The widgets' part of the gallery: one of each, on 1136 x 290 points. After 0.5 s on the stage nothing moves
// any more. Writes the files that it needs into `folder`, which has to be a search path.
engine::Widget* galleryWidgets(const std::string& folder);

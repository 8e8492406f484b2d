#pragma once

#include <string>

namespace engine {
class Widget;
}

// The widgets' part of the gallery: one of each, 1136 x 290 points, in the state it keeps from 0.5 s after it
// came to the stage. Puts what it needs into a folder that is searched.
engine::Widget* galleryWidgets(const std::string& folder);

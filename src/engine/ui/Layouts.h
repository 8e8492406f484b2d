#pragma once

#include <string>

namespace engine {

class Widget;

// Reads the layouts of screens: text files that name and place a screen's widgets, one to a line. The format
// is described in resources/README.md.
class Layouts {
 public:
  // The layout's root widget, new each time; the sheets that the layout names are loaded. Null, and one log
  // line that names file, line and reason, when something is missing or wrong.
  static Widget* load(const std::string& file);
};

}  // namespace engine

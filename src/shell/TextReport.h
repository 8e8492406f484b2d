#pragma once

#include <string>

// Writes down how the texts of the frame that was just drawn fit into their room, one a line, for
// tools/languages:
//
//   PLACE <tab> GROUP <tab> LETTERS <tab> fits|cut <tab> X Y WIDTH HEIGHT <tab> X Y WIDTH HEIGHT <tab> TEXT
//
// The place is the way to its node from the scene, the same in every language. Texts of one group (a dialog,
// or what lies around the sea) must not touch each other. LETTERS is how much of their size the letters have
// left. The first box is the text, the second what it stands on. The pictures beside the texts have lines,
// too, with their names in place of a text.
class TextReport {
 public:
  static bool write(const std::string& file);
};

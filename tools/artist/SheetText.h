#pragma once

#include <string>
#include <vector>

#include "Request.h"

// What one file of resources/art/ asks for; resources/art/README.md describes the format.
struct SheetText {
  std::string name;    // the file's, without its ending; the sheet's, too
  std::string folder;  // below the game's resources
  bool loose = false;  // each picture becomes a file of its own
  std::vector<Request> pictures;
};

SheetText readSheetText(const std::string& file);

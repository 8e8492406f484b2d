#pragma once

#include <string>
#include <vector>

#include "SheetText.h"

// Adds the pictures and animations of all creatures that the table (species.txt) puts on this sheet.
void addSpecies(const std::string& table, SheetText& sheet);
// Ends the program when the table puts a creature on a sheet that isn't there: it would have no pictures.
void checkSpecies(const std::string& table, const std::vector<SheetText>& sheets);

#pragma once

#include <string>

#include "SheetText.h"

// Adds the pictures and animations of all creatures that the table (species.txt) puts on this sheet.
void addSpecies(const std::string& table, SheetText& sheet);

#pragma once

#include <vector>

struct Box {
  int width = 0;
  int height = 0;
  int x = 0;
  int y = 0;
};

struct SheetSize {
  int width = 0;
  int height = 0;
};

// Finds each box a place, with `gap` clear pixels around it, on a sheet as small as possible. Returns a width
// of 0 when they don't fit on the largest sheet.
SheetSize pack(std::vector<Box>& boxes, int gap, SheetSize largest);

#pragma once

#include <cairo.h>

#include "Request.h"

// Draws one kind of picture. The pen's origin is the picture's upper left corner, y counts down, one unit is
// one point. Light comes from above. A recipe's comment ends with the options that the recipe reads from the
// request, such as "color".
using Recipe = void (*)(cairo_t* pen, const Request& request);

// Null when there is none of that name.
Recipe findRecipe(const std::string& name);

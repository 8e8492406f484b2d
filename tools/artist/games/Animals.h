#pragma once

#include <cairo.h>

#include "Request.h"

// The face of an animal. kind = eagle, peacock, pigeon, swallow, lion, panda, monkey, rabbit or shark; a
// shark has a color. feather and paw stand for all birds and all beasts
void drawAnimal(cairo_t* pen, const Request& request);

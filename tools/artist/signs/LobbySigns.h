#pragma once

#include <cairo.h>

#include <map>
#include <string>

// The signs of the lobby's buttons, as paths for Icons.h.
const std::map<std::string, void (*)(cairo_t*)>& lobbySigns();

#pragma once

#include <string>

#include "Mixer.h"

// False when it can't be written whole.
bool writeOgg(const std::string& file, const Sound& sound);

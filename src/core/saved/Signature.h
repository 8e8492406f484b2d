#pragma once

#include <cstdint>
#include <string>

// What a saved number that is worth something is signed with: when it was changed from outside, its signature
// no longer fits, and the game says so (notice::SIGNERROR).
std::string signatureOf(int64_t value);

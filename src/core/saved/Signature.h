#pragma once

#include <cstdint>
#include <string>

// The signature of a saved number that is worth something, such as gold. When the number was changed from
// outside, the signature doesn't match, and the game says so (notice::SIGNERROR).
std::string signatureOf(int64_t value);

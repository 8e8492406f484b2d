#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <string_view>

// The digest that signs stored values and requests: it shows when a score or a configuration was changed.

// The state of a digest whose data comes piece by piece.
struct MD5_CTX {
  uint32_t state[4];
  uint64_t bytes;
  uint8_t waiting[64];  // data that doesn't fill a block yet
};

using MD5Digest = std::array<uint8_t, 16>;

void MD5Init(MD5_CTX& context);
void MD5Update(std::string_view data, MD5_CTX& context);
MD5Digest MD5Final(MD5_CTX& context);

MD5Digest md5_hex(std::string_view data);
// 32 upper-case hexadecimal digits; every signature in the game has this form.
std::string md5_str(std::string_view data);

#include "core/saved/Md5.h"

#include <algorithm>
#include <bit>
#include <cstring>

#include "core/texts/TextTools.h"

namespace {

constexpr size_t kBlock = 64;

// For each step: how far the sum is rotated, and the constant that goes into it (RFC 1321).
constexpr int kTurns[4][4] = {{7, 12, 17, 22}, {5, 9, 14, 20}, {4, 11, 16, 23}, {6, 10, 15, 21}};
constexpr uint32_t kConstants[64] = {
    0xd76aa478, 0xe8c7b756, 0x242070db, 0xc1bdceee, 0xf57c0faf, 0x4787c62a, 0xa8304613, 0xfd469501,
    0x698098d8, 0x8b44f7af, 0xffff5bb1, 0x895cd7be, 0x6b901122, 0xfd987193, 0xa679438e, 0x49b40821,
    0xf61e2562, 0xc040b340, 0x265e5a51, 0xe9b6c7aa, 0xd62f105d, 0x02441453, 0xd8a1e681, 0xe7d3fbc8,
    0x21e1cde6, 0xc33707d6, 0xf4d50d87, 0x455a14ed, 0xa9e3e905, 0xfcefa3f8, 0x676f02d9, 0x8d2a4c8a,
    0xfffa3942, 0x8771f681, 0x6d9d6122, 0xfde5380c, 0xa4beea44, 0x4bdecfa9, 0xf6bb4b60, 0xbebfbc70,
    0x289b7ec6, 0xeaa127fa, 0xd4ef3085, 0x04881d05, 0xd9d4d039, 0xe6db99e5, 0x1fa27cf8, 0xc4ac5665,
    0xf4292244, 0x432aff97, 0xab9423a7, 0xfc93a039, 0x655b59c3, 0x8f0ccc92, 0xffeff47d, 0x85845dd1,
    0x6fa87e4f, 0xfe2ce6e0, 0xa3014314, 0x4e0811a1, 0xf7537e82, 0xbd3af235, 0x2ad7d2bb, 0xeb86d391};

void MD5Transform(uint32_t (&state)[4], const uint8_t* block) {
  uint32_t words[16];
  std::memcpy(words, block, kBlock);
  uint32_t a = state[0], b = state[1], c = state[2], d = state[3];
  for (int step = 0; step < 64; ++step) {
    uint32_t mixed;
    int word;
    switch (step / 16) {
      case 0:
        mixed = (b & c) | (~b & d);
        word = step;
        break;
      case 1:
        mixed = (b & d) | (c & ~d);
        word = 5 * step + 1;
        break;
      case 2:
        mixed = b ^ c ^ d;
        word = 3 * step + 5;
        break;
      default:
        mixed = c ^ (b | ~d);
        word = 7 * step;
    }
    uint32_t sum = a + mixed + kConstants[step] + words[word % 16];
    a = d;
    d = c;
    c = b;
    b += std::rotl(sum, kTurns[step / 16][step % 4]);
  }
  state[0] += a;
  state[1] += b;
  state[2] += c;
  state[3] += d;
}

}  // namespace

void MD5Init(MD5_CTX& context) {
  context = {{0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476}, 0, {}};
}

void MD5Update(std::string_view data, MD5_CTX& context) {
  while (!data.empty()) {
    size_t filled = context.bytes % kBlock;
    size_t count = std::min(kBlock - filled, data.size());
    std::memcpy(context.waiting + filled, data.data(), count);
    context.bytes += count;
    data.remove_prefix(count);
    if (filled + count == kBlock) MD5Transform(context.state, context.waiting);
  }
}

MD5Digest MD5Final(MD5_CTX& context) {
  uint64_t bits = context.bytes * 8;
  size_t filled = context.bytes % kBlock;
  static constexpr char kPadding[kBlock] = {'\x80'};
  MD5Update({kPadding, filled < 56 ? 56 - filled : 120 - filled}, context);
  MD5Update({reinterpret_cast<const char*>(&bits), sizeof bits}, context);
  MD5Digest digest;
  std::memcpy(digest.data(), context.state, digest.size());
  context = {};
  return digest;
}

MD5Digest md5_hex(std::string_view data) {
  MD5_CTX context;
  MD5Init(context);
  MD5Update(data, context);
  return MD5Final(context);
}

std::string md5_str(std::string_view data) {
  MD5Digest digest = md5_hex(data);
  return CharToHex({reinterpret_cast<const char*>(digest.data()), digest.size()});
}

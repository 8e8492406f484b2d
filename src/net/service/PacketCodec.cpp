#include "net/service/PacketCodec.h"

#include <algorithm>
#include <array>
#include <bit>
#include <cstddef>
#include <cstring>
#include <numeric>
#include <random>

#include "core/config/Settings.h"
#include "core/texts/TextTools.h"
#include "engine/base/Log.h"

namespace {

static_assert(std::endian::native == std::endian::little);

constexpr uint8_t kMagic = 0x66;
constexpr uint8_t kOffsetStep = 3;  // per byte

struct Header {
  uint8_t magic = kMagic;
  uint8_t check = 0;
  uint16_t size = 0;
  CMD_Command command;
};
static_assert(sizeof(Header) == 8 && offsetof(Header, size) == 2 && offsetof(Header, command) == 4);
constexpr size_t kScrambledFrom = offsetof(Header, command);
constexpr size_t kLargestPacket = sizeof(Header) + PacketCodec::kLargestPayload;

// The values that both ends of the protocol have to share.
struct Secrets {
  std::array<uint8_t, 256> table;
  std::array<uint8_t, 256> inverse;
  uint32_t multiplier = static_cast<uint32_t>(Settings::number("tcp.multiplier"));
  uint32_t addend = static_cast<uint32_t>(Settings::number("tcp.addend"));
  uint32_t keyMask = static_cast<uint32_t>(Settings::number("tcp.keyMask"));
  uint32_t seedMask = static_cast<uint32_t>(Settings::number("tcp.seedMask"));

  Secrets() {
    std::iota(table.begin(), table.end(), 0);
    std::string bytes;
    HexStringToCharArray(Settings::text("tcp.table"), bytes);
    auto isSame = [](uint8_t a, uint8_t b) { return a == b; };
    if (std::is_permutation(bytes.begin(), bytes.end(), table.begin(), table.end(), isSame)) {
      std::copy(bytes.begin(), bytes.end(), table.begin());
    } else {
      engine::Log::error("Settings.ini: tcp.table must hold each byte from 00 to FF once");
    }
    for (size_t i = 0; i < table.size(); ++i) inverse[table[i]] = static_cast<uint8_t>(i);
  }

  uint32_t nextKey(uint32_t key) const {
    uint32_t high = ((key >> 16) * multiplier + addend) >> 16;
    uint32_t low = ((key & 0xFFFF) * multiplier + addend) >> 16;
    return (high << 16 | low) ^ keyMask;
  }

  // From a random source of its own: the game's generator must give the same numbers in every run.
  uint32_t newConnectionKey() const {
    uint32_t random = std::random_device()() & 0xFFFF;
    uint32_t key = ((random * multiplier + addend) >> 16) ^ seedMask;
    return key != 0 ? key : 1;
  }
};

const Secrets& secrets() {
  static const auto* all = new Secrets;
  return *all;
}

uint32_t wordAt(const std::string& bytes, size_t place) {
  uint32_t word;
  std::memcpy(&word, bytes.data() + place, sizeof word);
  return word;
}

void setWord(std::string& bytes, size_t place, uint32_t word) {
  std::memcpy(bytes.data() + place, &word, sizeof word);
}

size_t roundedUp(size_t size) {
  return (size + 3) / 4 * 4;
}

}  // namespace

std::string PacketCodec::encode(CMD_Command command, std::string_view payload) {
  if (payload.size() > (side_ == kClient ? kLargestClientPayload : kLargestPayload)) return {};
  bool first = side_ == kClient && connectionKey_ == 0;
  if (first) setKey(secrets().newConnectionKey());

  Header header{.command = command};
  std::string bytes(sizeof header, '\0');
  std::memcpy(bytes.data(), &header, sizeof header);
  bytes += payload;
  size_t size = bytes.size();
  for (size_t i = kScrambledFrom; i < size; ++i) {
    uint8_t plain = static_cast<uint8_t>(bytes[i]);
    header.check -= plain;
    bytes[i] = static_cast<char>(secrets().table[static_cast<uint8_t>(plain + sendOffset_)]);
    sendOffset_ += kOffsetStep;
  }
  bytes.resize(roundedUp(size));
  for (size_t i = kScrambledFrom; i < bytes.size(); i += 4) {
    uint32_t word = wordAt(bytes, i) ^ sendKey_;
    setWord(bytes, i, word);
    sendKey_ = secrets().nextKey(word);
  }
  bytes.resize(size);

  if (first) {
    bytes.insert(sizeof header, sizeof connectionKey_, '\0');
    setWord(bytes, sizeof header, connectionKey_);
  }
  header.size = static_cast<uint16_t>(bytes.size());
  std::memcpy(bytes.data(), &header, kScrambledFrom);
  return bytes;
}

PacketCodec::Next PacketCodec::next(Packet& packet) {
  Header header;
  if (arrived_.size() < sizeof header) return kNothing;
  std::memcpy(&header, arrived_.data(), sizeof header);
  if (header.magic != kMagic || header.size < sizeof header || header.size > kLargestPacket) return kBroken;
  if (arrived_.size() < header.size) return kNothing;
  std::string bytes = arrived_.substr(0, header.size);
  arrived_.erase(0, header.size);
  if (side_ == kService && connectionKey_ == 0) {
    if (bytes.size() < sizeof header + sizeof connectionKey_) return kBroken;
    setKey(wordAt(bytes, sizeof header));
    bytes.erase(sizeof header, sizeof connectionKey_);
  }
  return decode(std::move(bytes), packet) ? kPacket : kBroken;
}

// False when the check byte doesn't fit.
bool PacketCodec::decode(std::string bytes, Packet& packet) {
  if (connectionKey_ == 0) return false;
  size_t size = bytes.size();
  bytes.resize(roundedUp(size));
  for (size_t i = kScrambledFrom; i < bytes.size(); i += 4) {
    // The sender fills up the last word with zeros, but doesn't send them; scrambled, they equal the key.
    if (i + 4 > size)
      std::memcpy(bytes.data() + size, reinterpret_cast<char*>(&receiveKey_) + size - i, i + 4 - size);
    uint32_t word = wordAt(bytes, i);
    setWord(bytes, i, word ^ receiveKey_);
    receiveKey_ = secrets().nextKey(word);
  }
  bytes.resize(size);
  uint8_t sum = static_cast<uint8_t>(bytes[offsetof(Header, check)]);
  for (size_t i = kScrambledFrom; i < size; ++i) {
    uint8_t plain = static_cast<uint8_t>(secrets().inverse[static_cast<uint8_t>(bytes[i])] - receiveOffset_);
    bytes[i] = static_cast<char>(plain);
    receiveOffset_ += kOffsetStep;
    sum += plain;
  }
  std::memcpy(&packet.command, bytes.data() + kScrambledFrom, sizeof packet.command);
  packet.payload = bytes.substr(sizeof(Header));
  return sum == 0;
}

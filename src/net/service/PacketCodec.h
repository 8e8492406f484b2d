#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "net/service/TcpCallback.h"

// One message to or from the game's TCP service, in clear.
struct Packet {
  CMD_Command command;
  std::string payload;
};

// Writes and reads the packets of one connection. Each packet is scrambled with what the last one left
// behind, so the client and the service each hold one of these for as long as the connection lasts.
//
//   offset 0  0x66
//          1  check byte: together with the plain bytes from offset 4 on it adds up to 0
//          2  size of the whole packet
//          4  main command, sub-command; scrambled from here on
//          8  the connection's key, in clear; only in the client's first packet
//    8 or 12  payload
//
// All numbers are little-endian.
class PacketCodec {
 public:
  enum Side { kClient, kService };
  explicit PacketCodec(Side side) : side_(side) {}

  static constexpr size_t kLargestPayload = 8192;
  static constexpr size_t kLargestClientPayload = 8176;

  // The bytes to send; none when the payload is too large.
  std::string encode(CMD_Command command, std::string_view payload = {});

  // Takes bytes as they arrive, in pieces of any size.
  void receive(std::string_view bytes) { arrived_ += bytes; }
  enum Next {
    kPacket,
    kNothing,  // until more bytes arrive
    kBroken,   // damaged, or not our protocol: the connection is of no use any more
  };
  // The next whole packet.
  Next next(Packet& packet);

 private:
  void setKey(uint32_t key) { sendKey_ = receiveKey_ = connectionKey_ = key; }
  bool decode(std::string bytes, Packet& packet);

  Side side_;
  std::string arrived_;
  uint32_t connectionKey_ = 0;  // 0 = the first packet is still to come
  uint32_t sendKey_ = 0;
  uint32_t receiveKey_ = 0;
  uint8_t sendOffset_ = 0;
  uint8_t receiveOffset_ = 0;
};

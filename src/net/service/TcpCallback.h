#pragma once

#include <cstdint>

// What a packet is about.
struct CMD_Command {
  uint16_t main = 0;
  uint16_t sub = 0;
  bool operator==(const CMD_Command&) const = default;
};

// Gets the events of the game's TCP service. All calls come on the main thread.
class TcpCallback {
 public:
  TcpCallback() = default;
  TcpCallback(const TcpCallback&) = delete;
  // A destroyed callback gets no more events.
  virtual ~TcpCallback();
  virtual bool OnEventTCPSocketLink(bool /*connected*/) { return true; }
  virtual bool OnEventTCPSocketShut() { return true; }
  // False asks the client to close the connection.
  virtual bool OnEventTCPSocketRead(CMD_Command /*command*/, const void* /*data*/, uint16_t /*size*/) {
    return true;
  }
};

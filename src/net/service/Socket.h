#pragma once

#include <chrono>
#include <cstdint>
#include <string>
#include <string_view>
#include <utility>

// A connection, or a socket that listens for some. Only connect() and send() block.
class Socket {
 public:
  using Time = std::chrono::milliseconds;

  Socket() = default;
  Socket(Socket&& other) noexcept : handle_(std::exchange(other.handle_, -1)) {}
  Socket& operator=(Socket other) noexcept {
    std::swap(handle_, other.handle_);
    return *this;
  }
  ~Socket();

  // `host` is a name or a dotted address, or the ownHost() of a socket in this process. Looks the name up,
  // and waits for `patience` at each of its addresses. Returns a closed socket when none answers.
  static Socket connect(const std::string& host, uint16_t port, Time patience);
  // Accepts connections from this machine only, or from everybody. Port 0 takes any free one.
  static Socket listen(uint16_t port, bool everybody = false);

  // Accepts connections from this process only, whatever runs beside it on the machine.
  static Socket listenToOwn();
  std::string ownHost() const;

  bool isOpen() const { return handle_ >= 0; }
  int handle() const { return handle_; }
  uint16_t port() const;  // our own

  // Returns a closed socket when the caller may not connect.
  Socket accept() const;
  // False when not all of it could be sent.
  bool send(std::string_view bytes, Time patience) const;
  // Adds what has arrived, which may be nothing. False when the connection has ended.
  bool receive(std::string& bytes) const;

 private:
  explicit Socket(int handle) : handle_(handle) {}

  int handle_ = -1;
};

#pragma once

#include <chrono>
#include <cstdint>
#include <string>
#include <string_view>
#include <utility>

// A connection, or a place that waits for some. Nothing here blocks longer than it is told.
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

  // A name or a dotted address; or ownHost() of a place in this process. Each address of the name gets
  // `patience`. Closed when none answers.
  static Socket connect(const std::string& host, uint16_t port, Time patience);
  // Hears this machine only, or everybody. Port 0 takes any free one.
  static Socket listen(uint16_t port, bool everybody = false);

  // Hears this process only, whatever runs beside it on the machine.
  static Socket listenToOwn();
  std::string ownHost() const;

  bool isOpen() const { return handle_ >= 0; }
  int handle() const { return handle_; }
  uint16_t port() const;  // our own

  // Closed when somebody has called who is not to be heard.
  Socket accept() const;
  // False when not all of it could be sent.
  bool send(std::string_view bytes, Time patience) const;
  // Adds what has arrived, which may be nothing. False when the connection has ended.
  bool receive(std::string& bytes) const;

 private:
  explicit Socket(int handle) : handle_(handle) {}

  int handle_ = -1;
};

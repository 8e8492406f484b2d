#pragma once

#include <poll.h>
#include <sys/socket.h>

#include <atomic>
#include <cstdlib>
#include <functional>
#include <mutex>
#include <string>
#include <thread>
#include <vector>

#include "net/service/Socket.h"

// A web server on this machine that answers one request after another with whatever bytes the test likes.
class WebServer {
 public:
  struct Request {
    std::string head;  // the first line and the header lines
    std::string body;
    std::string path() const {
      size_t start = head.find(' ') + 1;
      return head.substr(start, head.find(' ', start) - start);
    }
  };
  // Returns the whole response, after which the connection is closed. For an empty one the server hangs.
  using Answer = std::function<std::string(const Request&)>;

  explicit WebServer(Answer answer) : answer_(std::move(answer)), thread_([this] { run(); }) {
    setenv("no_proxy", "127.0.0.1", 1);  // a proxy would look for the server on its own machine
  }
  ~WebServer() {
    ended_ = true;
    thread_.join();
  }

  std::string address() const { return "http://127.0.0.1:" + std::to_string(listening_.port()); }
  std::vector<Request> requests() {
    std::lock_guard lock(guard_);
    return requests_;
  }

  static std::string answer(int code, const std::string& body, const std::string& header = "") {
    return "HTTP/1.1 " + std::to_string(code) + " X\r\nContent-Length: " + std::to_string(body.size()) +
           "\r\n" + header + "Connection: close\r\n\r\n" + body;
  }

 private:
  static constexpr Socket::Time kPatience{5000};

  void run() {
    std::vector<Socket> hanging;
    while (!ended_) {
      pollfd wanted{listening_.handle(), POLLIN, 0};
      if (poll(&wanted, 1, 10) <= 0) continue;
      Socket socket = listening_.accept();
      Request request = read(socket);
      {
        std::lock_guard lock(guard_);
        requests_.push_back(request);
      }
      std::string bytes = answer_(request);
      socket.send(bytes, kPatience);
      // Closing first could discard what the client hasn't read yet, so the server waits for the client to
      // close.
      std::string rest;
      if (bytes.empty()) {
        hanging.push_back(std::move(socket));
      } else {
        shutdown(socket.handle(), SHUT_WR);
        wanted = {socket.handle(), POLLIN, 0};
        while (poll(&wanted, 1, 1000) > 0 && socket.receive(rest)) continue;
      }
    }
  }

  static Request read(const Socket& socket) {
    std::string bytes;
    pollfd wanted{socket.handle(), POLLIN, 0};
    while (poll(&wanted, 1, 1000) > 0 && socket.receive(bytes)) {
      size_t end = bytes.find("\r\n\r\n");
      if (end == std::string::npos) continue;
      size_t length = bytes.find("Content-Length: ");
      size_t size = length < end ? std::stoul(bytes.substr(length + 16)) : 0;
      if (bytes.size() >= end + 4 + size) return {bytes.substr(0, end), bytes.substr(end + 4)};
    }
    return {};
  }

  Socket listening_ = Socket::listen(0);
  Answer answer_;
  std::atomic<bool> ended_ = false;
  std::mutex guard_;
  std::vector<Request> requests_;
  std::thread thread_;
};

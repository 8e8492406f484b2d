#pragma once

#include <atomic>
#include <cstdint>
#include <string>
#include <thread>

#include "net/service/PacketCodec.h"
#include "net/service/Socket.h"

// The far side of the game's TCP protocol: tells the time, makes gift cards, and grants each gift code once.
// A publisher runs it as a program of its own; a game that is alone on its machine runs it in a thread.
//
// The codes that can still be used stand in a text file, one to a line: "CODE gold gems".
class GameService {
 public:
  explicit GameService(std::string codesFile) : codesFile_(std::move(codesFile)) {}
  GameService(const GameService&) = delete;
  virtual ~GameService() { stop(); }

  // Runs a service inside the game, to the end of the process, when the settings name no other.
  static void standIn();

  // Port 0 takes any free one. False when the port is taken.
  bool start(uint16_t port = 0, bool everybody = false);
  void stop();
  uint16_t port() const { return listening_.port(); }

 protected:
  // Sends an answer; the connection is closed when that fails.
  virtual bool send(const Socket& socket, const std::string& bytes);

 private:
  struct Client {
    Socket socket;
    PacketCodec codec{PacketCodec::kService};
  };

  bool start(Socket listening);
  void run();
  bool serve(Client& client);
  Packet answerTo(const Packet& request);
  std::string redeem(const std::string& payload);
  bool crossOut(const std::string& left);
  std::string makeCards(const std::string& payload);

  std::string codesFile_;
  bool isInGame_ = false;  // and not a program of its own
  Socket listening_;
  int wake_ = -1;  // ends the thread
  std::thread thread_;
};

#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "net/service/PacketCodec.h"
#include "net/service/Socket.h"

// One connection to the game's TCP service. Every request opens a new one, with a key of its own.
class TcpClientSocket {
 public:
  bool ConnectServer(const std::string& host, uint16_t port);
  void CloseSocket();
  bool IsConnect() const { return socket_.isOpen(); }
  int handle() const { return socket_.handle(); }

  bool SendData(CMD_Command command, std::string_view payload = {});
  // Adds the packets that have arrived. Answers the service's keep-alives by itself. False when the
  // connection has ended, or is of no use and was closed.
  bool RecvPack(std::vector<Packet>& packets);

 private:
  Socket socket_;
  PacketCodec codec_{PacketCodec::kClient};
};

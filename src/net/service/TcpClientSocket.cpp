#include "net/service/TcpClientSocket.h"

namespace {

constexpr Socket::Time kConnectPatience{5000};
constexpr Socket::Time kSendPatience{3000};
constexpr uint16_t kConnectionCommand = 0;  // main command of what concerns the connection alone
constexpr uint16_t kKeepAlive = 1;

}  // namespace

bool TcpClientSocket::ConnectServer(const std::string& host, uint16_t port) {
  socket_ = Socket::connect(host, port, kConnectPatience);
  codec_ = PacketCodec(PacketCodec::kClient);
  return IsConnect();
}

void TcpClientSocket::CloseSocket() {
  socket_ = {};
}

bool TcpClientSocket::SendData(CMD_Command command, std::string_view payload) {
  if (!IsConnect()) return false;
  std::string bytes = codec_.encode(command, payload);
  return !bytes.empty() && socket_.send(bytes, kSendPatience);
}

bool TcpClientSocket::RecvPack(std::vector<Packet>& packets) {
  std::string bytes;
  bool open = IsConnect() && socket_.receive(bytes);
  codec_.receive(bytes);
  Packet packet;
  PacketCodec::Next next;
  while ((next = codec_.next(packet)) == PacketCodec::kPacket) {
    if (packet.command.main != kConnectionCommand) {
      packets.push_back(std::move(packet));
    } else if (packet.command.sub == kKeepAlive) {
      open = open && SendData(packet.command, packet.payload);
    }
  }
  if (!open || next == PacketCodec::kBroken) CloseSocket();
  return IsConnect();
}

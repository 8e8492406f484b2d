#pragma once

#include <cstdint>
#include <string_view>
#include <vector>

#include "net/service/TcpCallback.h"

class CTcpClientThread;

// Where screens and helpers ask the game's TCP service: for the time, for gift codes, for gift cards. Every
// answer goes to all receivers that have asked for something and still exist; each checks whether it is meant
// for it.
class LobbySocketSink : public TcpCallback {
 public:
  static LobbySocketSink* share();

  // The main command of all that is asked here, and of its answers.
  static constexpr uint16_t kMobile = 5;
  // What the service can be asked for.
  enum Request : uint16_t {
    kGiftCode = 1,
    kNetTime = 2,
    kGiftCards = 4,
  };
  void SendMobileData(TcpCallback* receiver, uint16_t request, std::string_view payload = {});

  void addRcvLayer(TcpCallback* receiver);
  void removeRcvLayer(TcpCallback* receiver);

  bool OnEventTCPSocketLink(bool connected) override;
  bool OnEventTCPSocketShut() override;
  bool OnEventTCPSocketRead(CMD_Command command, const void* data, uint16_t size) override;

 private:
  LobbySocketSink();
  template <class Tell>
  void tellAll(Tell tell);

  CTcpClientThread* client_;
  std::vector<TcpCallback*> receivers_;
};

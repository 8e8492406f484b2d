#pragma once

#include <string>

#include "core/Notice.h"
#include "net/service/TcpCallback.h"
#include "net/web/WebclientCallback.h"

namespace notice {
// A gift code brings nothing. With what the service says about it; empty when it can't be reached.
inline Notice<const std::string&> GiftCodeRefused;
}  // namespace notice

// Asks the game's services what a gift code brings, and has the game server give it. It lives as long as the
// game: a service uses a code up with its answer, and who asked may have closed his dialog by then.
class GiftCodeService : public TcpCallback, public WebclientCallback {
 public:
  static constexpr size_t kLongest = 31;  // bytes of a code for the TCP service

  static GiftCodeService* share();

  // The TCP service; what is longer is cut.
  void ask(const std::string& code);
  // The gift service on the web. False when there is none.
  bool askWeb(const std::string& code);

  bool OnEventTCPSocketLink(bool connected) override;
  bool OnEventTCPSocketShut() override;
  bool OnEventTCPSocketRead(CMD_Command command, const void* data, uint16_t size) override;
  void CallBackAsyncHttpRes(const std::string& data, const std::string& url, int requestId,
                            int code) override;

 private:
  GiftCodeService() = default;
  void unreachable();

  // What the TCP service says goes to everybody who asks it for anything, also that a connection has ended.
  // So the player is told once that it can't be reached, but a good answer may still come.
  int open_ = 0;           // codes without an answer
  bool isWaited_ = false;  // for word on the last of them
};

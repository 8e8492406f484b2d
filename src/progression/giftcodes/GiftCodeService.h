#pragma once

#include <string>

#include "core/Notice.h"
#include "net/service/TcpCallback.h"
#include "net/web/WebclientCallback.h"

namespace notice {
// A gift code was refused. The text is the service's reason; it is empty when the service can't be reached.
inline Notice<const std::string&> GiftCodeRefused;
}  // namespace notice

// Asks the game's services what a gift code brings, and has the game server give it. It lives as long as the
// game: a code is used up once the service has answered, even if the player has closed the dialog by then.
class GiftCodeService : public TcpCallback, public WebclientCallback {
 public:
  static constexpr size_t kLongest = 31;  // bytes of a code for the TCP service

  static GiftCodeService* share();

  // Asks the TCP service; a longer code is cut to kLongest.
  void ask(const std::string& code);
  // Asks the gift service on the web. False when there is none.
  bool askWeb(const std::string& code);

  bool OnEventTCPSocketLink(bool connected) override;
  bool OnEventTCPSocketShut() override;
  bool OnEventTCPSocketRead(CMD_Command command, const void* data, uint16_t size) override;
  void CallBackAsyncHttpRes(const std::string& data, const std::string& url, int requestId,
                            int code) override;

 private:
  GiftCodeService() = default;
  void unreachable();

  // All features share one TCP connection, and hear each other's answers and failures. So the player is told
  // only once that the service can't be reached, and a good answer may still come after that.
  int open_ = 0;           // codes without an answer
  bool isWaited_ = false;  // nothing was heard yet since the last code was sent
};

#pragma once

#include <string>

#include "core/Notice.h"
#include "net/service/TcpCallback.h"

namespace notice {
// A gift code brings nothing. With what the service says about it; empty when it can't be reached.
inline Notice<const std::string&> GiftCodeRefused;
}  // namespace notice

// Asks the game's TCP service what a gift code brings, and has the game server give it. It lives as long as
// the game: the service uses a code up with its answer, and who asked may have closed his dialog by then.
class GiftCodeService : public TcpCallback {
 public:
  static constexpr size_t kLongest = 31;  // bytes of a code

  static GiftCodeService* share();

  // One code at a time; what is longer is cut.
  void ask(const std::string& code);

  bool OnEventTCPSocketLink(bool connected) override;
  bool OnEventTCPSocketShut() override;
  bool OnEventTCPSocketRead(CMD_Command command, const void* data, uint16_t size) override;

 private:
  GiftCodeService() = default;
  void refused(const std::string& why);

  bool asked_ = false;  // the service's answers go to everybody who asks it for anything
};

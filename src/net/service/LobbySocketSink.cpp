#include "net/service/LobbySocketSink.h"

#include <algorithm>

#include "net/service/CTcpClientThread.h"

namespace {

LobbySocketSink* sink = nullptr;

}  // namespace

TcpCallback::~TcpCallback() {
  if (sink) sink->removeRcvLayer(this);
}

LobbySocketSink* LobbySocketSink::share() {
  if (!sink) sink = new LobbySocketSink;
  return sink;
}

LobbySocketSink::LobbySocketSink() : client_(new CTcpClientThread) {
  client_->retain();
}

void LobbySocketSink::SendMobileData(TcpCallback* receiver, uint16_t request, std::string_view payload) {
  addRcvLayer(receiver);
  client_->PostSendMsg(this, {kMobile, request}, payload);
}

void LobbySocketSink::addRcvLayer(TcpCallback* receiver) {
  if (receiver && std::find(receivers_.begin(), receivers_.end(), receiver) == receivers_.end()) {
    receivers_.push_back(receiver);
  }
}

void LobbySocketSink::removeRcvLayer(TcpCallback* receiver) {
  std::erase(receivers_, receiver);
}

template <class Tell>
void LobbySocketSink::tellAll(Tell tell) {
  std::vector<TcpCallback*> present = receivers_;  // an answer may close the page that asked, and others
  for (TcpCallback* receiver : present) {
    if (std::find(receivers_.begin(), receivers_.end(), receiver) != receivers_.end()) tell(receiver);
  }
}

bool LobbySocketSink::OnEventTCPSocketLink(bool connected) {
  tellAll([connected](TcpCallback* receiver) { receiver->OnEventTCPSocketLink(connected); });
  return true;
}

bool LobbySocketSink::OnEventTCPSocketShut() {
  tellAll([](TcpCallback* receiver) { receiver->OnEventTCPSocketShut(); });
  return true;
}

bool LobbySocketSink::OnEventTCPSocketRead(CMD_Command command, const void* data, uint16_t size) {
  if (command.main != kMobile) return true;
  tellAll([=](TcpCallback* receiver) { receiver->OnEventTCPSocketRead(command, data, size); });
  return true;
}

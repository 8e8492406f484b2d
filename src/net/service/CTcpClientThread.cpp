#include "net/service/CTcpClientThread.h"

#include <poll.h>
#include <sys/eventfd.h>
#include <unistd.h>

#include <algorithm>

#include "core/config/Settings.h"
#include "engine/base/Scheduler.h"

namespace {

// Real time, not the game's: the service at the other end knows no other.
using RealClock = std::chrono::steady_clock;
constexpr std::chrono::seconds kAnswerPatience{10};

}  // namespace

CTcpClientThread::CTcpClientThread() : wake_(eventfd(0, EFD_CLOEXEC | EFD_NONBLOCK)) {
  engine::Scheduler::every({this, &CTcpClientThread::handOver});
  Start();
}

void CTcpClientThread::PostSendMsg(TcpCallback* callback, CMD_Command command, std::string_view payload) {
  callback_ = callback;
  {
    std::lock_guard lock(guard_);
    requests_.push_back({{command, std::string(payload)}, std::make_unique<engine::Busy>()});
  }
  eventfd_write(wake_, 1);
}

void CTcpClientThread::Run() {
  while (true) {
    wait();
    RecvPack();
    SendPack();
  }
}

// Waits for a request or an answer, or until the time for an answer is over.
void CTcpClientThread::wait() {
  using std::chrono::milliseconds;
  int patience = -1;
  if (answerDue_) {
    auto left = std::chrono::ceil<milliseconds>(giveUp_ - RealClock::now()).count();
    patience = static_cast<int>(std::max<long>(left, 0));
  }
  pollfd wanted[] = {{wake_, POLLIN, 0}, {socket_.handle(), POLLIN, 0}};  // a handle below 0 is left out
  poll(wanted, 2, patience);
  eventfd_t ignored;
  eventfd_read(wake_, &ignored);
  if (answerDue_ && RealClock::now() >= giveUp_) {
    post(Event::kShut);  // a late answer is still handed over
    settle();
  }
}

void CTcpClientThread::SendPack() {
  Request request;
  while (!answerDue_) {
    {
      std::lock_guard lock(guard_);
      if (requests_.empty()) return;
      request = std::move(requests_.front());
      requests_.pop_front();
    }
    socket_.CloseSocket();
    ++connection_;
    answerDue_ = std::move(request.busy);
    if (!connect()) {
      post(Event::kNotConnected);
      settle();
      continue;
    }
    post(Event::kConnected);
    if (!socket_.SendData(request.packet.command, request.packet.payload)) settle();
    giveUp_ = RealClock::now() + kAnswerPatience;
  }
}

bool CTcpClientThread::connect() {
  uint16_t port = static_cast<uint16_t>(Settings::number("tcp.port"));
  for (const char* host : {"tcp.host", "tcp.host2", "tcp.host3"}) {
    if (socket_.ConnectServer(Settings::text(host), port)) return true;
  }
  return false;
}

void CTcpClientThread::RecvPack() {
  if (!socket_.IsConnect()) return;
  if (refused_ == connection_) socket_.CloseSocket();
  std::vector<Packet> packets;
  bool open = socket_.RecvPack(packets);
  for (Packet& packet : packets) post(Event::kAnswer, std::move(packet));
  if (!open) post(Event::kShut);
  if (!open || !packets.empty()) settle();
}

// The request of this connection is done: the next one may close the connection.
void CTcpClientThread::settle() {
  answerDue_.reset();
}

void CTcpClientThread::post(Event::Kind kind, Packet packet) {
  std::lock_guard lock(guard_);
  events_.push_back({kind, connection_, std::move(packet)});
}

void CTcpClientThread::handOver(float) {
  Event event;
  {
    std::lock_guard lock(guard_);
    if (events_.empty()) return;
    event = std::move(events_.front());
    events_.pop_front();
  }
  const Packet& packet = event.packet;
  switch (event.kind) {
    case Event::kConnected:
    case Event::kNotConnected:
      callback_->OnEventTCPSocketLink(event.kind == Event::kConnected);
      break;
    case Event::kShut:
      callback_->OnEventTCPSocketShut();
      break;
    case Event::kAnswer:
      if (callback_->OnEventTCPSocketRead(packet.command, packet.payload.data(),
                                          static_cast<uint16_t>(packet.payload.size()))) {
        break;
      }
      refused_ = event.connection;
      eventfd_write(wake_, 1);
  }
}

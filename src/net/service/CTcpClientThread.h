#pragma once

#include <atomic>
#include <chrono>
#include <deque>
#include <memory>
#include <mutex>

#include "core/CThread.h"
#include "engine/base/Busy.h"
#include "engine/base/Object.h"
#include "net/service/TcpClientSocket.h"

// Sends the game's requests to its TCP service on a thread of its own, one connection for each, and brings
// the answers to the main thread, one a frame.
class CTcpClientThread : public CThread, public engine::Object {
 public:
  CTcpClientThread();

  // From now on `callback` gets all events; it must outlive the client.
  void PostSendMsg(TcpCallback* callback, CMD_Command command, std::string_view payload = {});

 private:
  using Time = std::chrono::steady_clock::time_point;

  struct Request {
    Packet packet;
    std::unique_ptr<engine::Busy> busy;  // until the request is settled
  };

  // What the main thread still has to hear of.
  struct Event {
    enum Kind { kConnected, kNotConnected, kShut, kAnswer } kind;
    int connection = 0;
    Packet packet;
  };

  // The worker's side.
  void Run() override;
  void wait();
  void SendPack();
  void RecvPack();
  bool connect();
  void settle();
  void post(Event::Kind kind, Packet packet = {});

  // The main thread's side, once a frame.
  void handOver(float);

  TcpClientSocket socket_;
  int connection_ = 0;                       // the number of the present one
  std::unique_ptr<engine::Busy> answerDue_;  // the request of this connection, until it is settled
  Time giveUp_;  // until then the next request waits for the answer to the last one

  int wake_ = -1;                  // tells the worker that there is something to do
  std::atomic<int> refused_ = -1;  // the connection that the callback wants closed

  std::mutex guard_;  // of these two
  std::deque<Request> requests_;
  std::deque<Event> events_;

  TcpCallback* callback_ = nullptr;
};

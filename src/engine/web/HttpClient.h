#pragma once

#include <string>
#include <vector>

#include "engine/base/Object.h"

namespace engine {

struct HttpRequest {
  enum class Method { Unset, Get, Post };  // unset is sent as GET

  std::string url;
  Method method = Method::Unset;
  std::vector<std::string> headers;  // "Name: value"
  std::string body;
  std::string tag;           // free for the sender
  void* userData = nullptr;  // free for the sender
};

struct HttpResponse {
  HttpRequest request;
  bool success = false;  // an answer came, and its code is below 400
  int code = -1;         // -1 when there was no answer at all
  std::string body;
};

// Sends requests without ever blocking. Each gets exactly one answer, on the main thread and never inside the
// send call; no network, no host and a time-out are failures.
class HttpClient {
 public:
  using Answer = Handler<const HttpResponse&>;

  static void send(const HttpRequest& request, const Answer& answer);
  // How many requests wait for their answer.
  static int pending();
  // Hands over what has come in; the director calls it.
  static void deliver();
};

}  // namespace engine

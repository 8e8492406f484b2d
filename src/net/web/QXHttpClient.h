#pragma once

#include <cstdint>
#include <map>
#include <string>

#include "engine/base/Object.h"
#include "engine/web/HttpClient.h"
#include "net/web/WebclientCallback.h"

// All requests to web services go through here. Every request gets exactly one answer, on the main thread and
// never inside the call that sends it.
class QXHttpClient : public engine::Object {
 public:
  static QXHttpClient* share();

  // Which header lines a request carries.
  enum HeaderMode {
    kNoHeader = 0,
    kJsonHeader = 1,
    kJsonAndOwnHeader = 2,  // and the caller's `header`
    kSignedHeader = 3,      // a token made from the path and the client key
  };
  // With kNoHeader a request that has a body is a POST. With the other modes `getFlag` decides: 1 = GET, 0 =
  // POST. The body is sent as it is, a closing zero byte included when the service expects one.
  void AsyncGetWebsiteContent(const std::string& url, WebclientCallback* callback, int requestId,
                              const std::string& body = "", int headerMode = kNoHeader,
                              const std::string& header = "", int getFlag = 1);

  // The answers to all requests of `callback`, or to those with that number, are dropped.
  void AsyncGCGameLayerDestory(const WebclientCallback* callback);
  bool AsyncStopReq(const WebclientCallback* callback, int requestId);

 private:
  // A request whose answer somebody still wants.
  struct Request {
    WebclientCallback* callback;
    int requestId;
    std::string url;
  };

  QXHttpClient() = default;
  void onHttpRequestCompleted(const engine::HttpResponse& response);

  uintptr_t lastSerial_ = 0;  // goes with each request, to recognise its answer
  std::map<uintptr_t, Request> m_vcAsyncHttpReq;
};

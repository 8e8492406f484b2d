#include "net/QXHttpClient.h"

QXHttpClient* QXHttpClient::share() {
  static QXHttpClient* client = nullptr;
  if (!client) {
    client = new QXHttpClient;
    client->retain();
  }
  return client;
}

void QXHttpClient::AsyncGetWebsiteContent(const std::string&, WebclientCallback*, int, const std::string&,
                                          int, const std::string&, int) {}

void QXHttpClient::AsyncGCGameLayerDestory(const WebclientCallback*) {}

bool QXHttpClient::AsyncStopReq(const WebclientCallback*, int) {
  return false;
}

WebclientCallback::~WebclientCallback() {
  QXHttpClient::share()->AsyncGCGameLayerDestory(this);
}

#include "net/web/QXHttpClient.h"

#include "core/config/Settings.h"
#include "core/saved/Md5.h"

namespace {

using Method = engine::HttpRequest::Method;

QXHttpClient* g_WebClient = nullptr;

std::vector<std::string> headersFor(int mode, const std::string& header, const std::string& url) {
  switch (mode) {
    case QXHttpClient::kJsonHeader:
      return {"Content-Type: application/json;charset=UTF-8"};
    case QXHttpClient::kJsonAndOwnHeader:
      return {"Content-Type: application/json;charset=UTF-8", header};
    case QXHttpClient::kSignedHeader: {
      std::string base = Settings::text("web.signedBase");
      std::string path = url.starts_with(base) ? url.substr(base.size()) : url;
      return {"Content-Type: application/json;charset=utf-8",
              "token: " + md5_str(Settings::text("web.clientKey") + "/" + path)};
    }
    default:
      return {};
  }
}

Method methodFor(int mode, bool hasBody, int getFlag) {
  if (mode == QXHttpClient::kNoHeader) return hasBody ? Method::Post : Method::Get;
  return getFlag == 1 ? Method::Get : getFlag == 0 ? Method::Post : Method::Unset;
}

}  // namespace

QXHttpClient* QXHttpClient::share() {
  if (!g_WebClient) {
    g_WebClient = new QXHttpClient;
    g_WebClient->retain();
  }
  return g_WebClient;
}

WebclientCallback::~WebclientCallback() {
  if (g_WebClient) g_WebClient->AsyncGCGameLayerDestory(this);
}

void QXHttpClient::AsyncGetWebsiteContent(const std::string& url, WebclientCallback* callback, int requestId,
                                          const std::string& body, int headerMode, const std::string& header,
                                          int getFlag) {
  engine::HttpRequest request;
  // An address without a host is left empty: the request then fails, and gets its answer like any other.
  if (url.find("http") != std::string::npos) request.url = url;
  request.headers = headersFor(headerMode, header, url);
  request.method = methodFor(headerMode, !body.empty(), getFlag);
  if (request.method == Method::Post) request.body = body;
  request.tag = std::to_string(requestId);
  request.userData = reinterpret_cast<void*>(++lastSerial_);
  if (callback) m_vcAsyncHttpReq[lastSerial_] = {callback, requestId, url};
  engine::HttpClient::send(request, {this, &QXHttpClient::onHttpRequestCompleted});
}

void QXHttpClient::onHttpRequestCompleted(const engine::HttpResponse& response) {
  auto entry = m_vcAsyncHttpReq.extract(reinterpret_cast<uintptr_t>(response.request.userData));
  if (entry.empty()) return;  // withdrawn
  const Request& request = entry.mapped();
  int code = response.success ? 0 : response.code != 0 ? response.code : -1;
  request.callback->CallBackAsyncHttpRes(response.success ? response.body : "", request.url,
                                         request.requestId, code);
}

void QXHttpClient::AsyncGCGameLayerDestory(const WebclientCallback* callback) {
  std::erase_if(m_vcAsyncHttpReq, [&](const auto& entry) { return entry.second.callback == callback; });
}

bool QXHttpClient::AsyncStopReq(const WebclientCallback* callback, int requestId) {
  return std::erase_if(m_vcAsyncHttpReq, [&](const auto& entry) {
           return entry.second.callback == callback && entry.second.requestId == requestId;
         }) > 0;
}

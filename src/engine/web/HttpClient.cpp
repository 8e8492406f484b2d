#include "engine/web/HttpClient.h"

#include <memory>
#include <mutex>
#include <thread>

#include "engine/base/Busy.h"
#include "engine/base/Log.h"
#include "engine/web/Transfer.h"

namespace engine {
namespace {

constexpr long kWholeSeconds = 30;
constexpr size_t kLargestBody = 16 << 20;  // no service of ours sends more

struct Waiting {
  HttpClient::Answer answer;
  HttpResponse response;
  std::unique_ptr<Busy> busy;
};

struct Inbox {
  std::mutex guard;
  std::vector<Waiting> answered;
};

Inbox& inbox() {
  static auto* all = new Inbox;
  return *all;
}

int pendingCount = 0;

size_t takeBytes(char* bytes, size_t size, size_t count, void* target) {
  std::string& body = *static_cast<std::string*>(target);
  if (body.size() + size * count > kLargestBody) return 0;
  body.append(bytes, size * count);
  return size * count;
}

void transfer(HttpResponse& response) {
  const HttpRequest& request = response.request;
  Transfer begun = transferFrom(request.url);
  CURL* curl = begun.get();
  if (!curl) return;
  curl_slist* headers = nullptr;
  for (const std::string& header : request.headers) headers = curl_slist_append(headers, header.c_str());
  curl_easy_setopt(curl, CURLOPT_TIMEOUT, kWholeSeconds);
  curl_easy_setopt(curl, CURLOPT_HTTPHEADER, headers);
  if (request.method == HttpRequest::Method::Post) {
    curl_easy_setopt(curl, CURLOPT_POST, 1L);
    curl_easy_setopt(curl, CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(request.body.size()));
    curl_easy_setopt(curl, CURLOPT_POSTFIELDS, request.body.data());
  }
  curl_easy_setopt(curl, CURLOPT_WRITEFUNCTION, takeBytes);
  curl_easy_setopt(curl, CURLOPT_WRITEDATA, &response.body);
  CURLcode result = curl_easy_perform(curl);
  long code = 0;
  curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &code);
  response.code = code > 0 ? static_cast<int>(code) : -1;
  response.success = result == CURLE_OK && code > 0 && code < 400;
  if (result != CURLE_OK && Log::firstTime("web " + request.url)) {
    Log::warning("no answer from %s: %s", request.url.c_str(), curl_easy_strerror(result));
  }
  curl_slist_free_all(headers);
}

void answerLater(Waiting waiting) {
  std::lock_guard lock(inbox().guard);
  inbox().answered.push_back(std::move(waiting));
  inbox().answered.back().busy.reset();  // the work is done: the next step hands over the answer
}

}  // namespace

void HttpClient::send(const HttpRequest& request, const Answer& answer) {
  static const CURLcode ready = curl_global_init(CURL_GLOBAL_DEFAULT);  // before the first thread needs it
  ++pendingCount;
  Waiting waiting{answer, {request, false, -1, {}}, std::make_unique<Busy>()};
  if (ready != CURLE_OK) return answerLater(std::move(waiting));
  std::thread([waiting = std::move(waiting)]() mutable {
    transfer(waiting.response);
    answerLater(std::move(waiting));
  }).detach();
}

int HttpClient::pending() {
  return pendingCount;
}

void HttpClient::deliver() {
  if (pendingCount == 0) return;
  std::vector<Waiting> answered;
  {
    std::lock_guard lock(inbox().guard);
    answered.swap(inbox().answered);
  }
  for (const Waiting& waiting : answered) {
    --pendingCount;
    waiting.answer(waiting.response);
  }
}

}  // namespace engine

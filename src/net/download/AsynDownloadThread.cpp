#include "net/download/AsynDownloadThread.h"

#include <algorithm>
#include <cctype>

#include "core/config/IniText.h"
#include "core/config/Settings.h"
#include "engine/base/Log.h"
#include "engine/base/Scheduler.h"
#include "engine/files/Files.h"
#include "engine/web/Transfer.h"

namespace {

constexpr size_t kLargestFile = 64 << 20;
constexpr long kFound = 200;  // a redirect brings a page, not the file

size_t takeBytes(char* bytes, size_t size, size_t count, void* target) {
  std::string& file = *static_cast<std::string*>(target);
  if (file.size() + size * count > kLargestFile) return 0;
  file.append(bytes, size * count);
  return size * count;
}

using Progress = std::function<void(int)>;

int tellProgress(void* progress, curl_off_t total, curl_off_t now, curl_off_t, curl_off_t) {
  // Before the server has answered the size is unknown.
  int percent = total > 0 ? static_cast<int>(std::clamp<curl_off_t>(now * 100 / total, 0, 100)) : 0;
  (*static_cast<const Progress*>(progress))(percent);
  return 0;
}

// A Wi-Fi's login page comes with a code for success, whatever file was asked for.
bool isPage(CURL* curl, const std::string& bytes) {
  constexpr size_t kStart = 1024;
  const char* kind = nullptr;
  curl_easy_getinfo(curl, CURLINFO_CONTENT_TYPE, &kind);
  std::string text = (kind ? kind : "") + ("\n" + bytes.substr(0, kStart));
  std::transform(text.begin(), text.end(), text.begin(), [](unsigned char c) { return std::tolower(c); });
  auto has = [&text](const char* mark) { return text.find(mark) != std::string::npos; };
  return text.starts_with("text/html") || has("<html") || has("<!doctype html");
}

// Whether the answer says by itself where it ends. One that only ends with its connection may have been cut.
bool hasToldItsEnd(CURL* curl) {
  long version = 0;
  curl_off_t length = -1;
  curl_header* pieces = nullptr;
  curl_easy_getinfo(curl, CURLINFO_HTTP_VERSION, &version);
  curl_easy_getinfo(curl, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &length);
  return length >= 0 || version >= CURL_HTTP_VERSION_2_0 ||
         curl_easy_header(curl, "Transfer-Encoding", 0, CURLH_HEADER, -1, &pieces) == CURLHE_OK;
}

// A new configuration hides the game's own, so it has to have all the sections of the present one.
bool canReplace(std::string name, const std::string& bytes) {
  constexpr std::string_view kScrambled = ".xbtq";
  if (name.ends_with(kScrambled)) name.resize(name.size() - kScrambled.size());
  if (!name.ends_with(".ini")) return true;
  auto sections = IniText::values(bytes);
  auto needed = IniText::values(engine::Files::read(name));
  return std::all_of(needed.begin(), needed.end(),
                     [&](const auto& section) { return sections.contains(section.first); });
}

// Returns whether the whole file came.
bool transfer(const std::string& url, std::string& bytes, const Progress& progress) {
  engine::Transfer curl = engine::transferFrom(url);
  if (!curl) return false;
  curl_easy_setopt(curl.get(), CURLOPT_LOW_SPEED_LIMIT, 1L);
  curl_easy_setopt(curl.get(), CURLOPT_LOW_SPEED_TIME,
                   static_cast<long>(Settings::number("download.patience")));
  curl_easy_setopt(curl.get(), CURLOPT_WRITEFUNCTION, takeBytes);
  curl_easy_setopt(curl.get(), CURLOPT_WRITEDATA, &bytes);
  if (progress) {
    curl_easy_setopt(curl.get(), CURLOPT_NOPROGRESS, 0L);
    curl_easy_setopt(curl.get(), CURLOPT_XFERINFOFUNCTION, tellProgress);
    curl_easy_setopt(curl.get(), CURLOPT_XFERINFODATA, &progress);
  }
  CURLcode result = curl_easy_perform(curl.get());
  long code = 0;
  curl_easy_getinfo(curl.get(), CURLINFO_RESPONSE_CODE, &code);
  return result == CURLE_OK && code == kFound && !bytes.empty() && hasToldItsEnd(curl.get()) &&
         !isPage(curl.get(), bytes);
}

}  // namespace

bool AsynDownloadThread::download(const std::string& name, const Progress& progress) {
  std::string fileName = getFileName(name);
  std::string bytes;
  return !fileName.empty() && transfer(urlOf(name), bytes, progress) && canReplace(fileName, bytes) &&
         engine::Files::write(getUpdatePath() + fileName, bytes);
}

AsynDownloadThread::AsynDownloadThread(AsynDownloadCallback* callback) : callback_(callback) {
  curl_global_init(CURL_GLOBAL_DEFAULT);  // before the first thread needs it
  engine::Scheduler::every({this, &AsynDownloadThread::finish});
  Start();
}

void AsynDownloadThread::downloadUrl(const std::string& name) {
  engine::Files::makeFolder(getUpdatePath());
  std::lock_guard lock(guard_);
  wanted_.push_back({name, std::make_unique<engine::Busy>()});
  somethingWanted_.notify_one();
}

std::string AsynDownloadThread::urlOf(const std::string& name) {
  return Settings::text("download.server") + "/tidewickOnlineGJ/" + name;
}

std::string AsynDownloadThread::getUpdatePath() {
  return engine::Files::writablePath() + "FishDownload/";
}

std::string AsynDownloadThread::getFileName(std::string path) {
  std::replace(path.begin(), path.end(), '\\', '/');
  path.resize(std::min(path.rfind('?'), path.size()));
  std::string name = path.substr(path.rfind('/') + 1);
  return name == "." || name == ".." ? "" : name;
}

void AsynDownloadThread::Run() {
  std::unique_lock lock(guard_);
  while (true) {
    somethingWanted_.wait(lock, [this] { return !wanted_.empty(); });
    File file = std::move(wanted_.front());
    wanted_.pop_front();
    lock.unlock();
    file.ok = download(file.name);
    lock.lock();
    finished_.push_back(std::move(file));
    finished_.back().busy.reset();
  }
}

// Hands over one file a frame.
void AsynDownloadThread::finish(float) {
  File file;
  {
    std::lock_guard lock(guard_);
    if (finished_.empty()) return;
    file = std::move(finished_.front());
    finished_.pop_front();
  }
  engine::Log::info("download %s %s", file.name.c_str(), file.ok ? "done" : "failed");
  callback_->downloadFinish(urlOf(file.name), file.ok);
}

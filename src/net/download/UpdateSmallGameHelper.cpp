#include "net/download/UpdateSmallGameHelper.h"

#include <strings.h>

#include "core/CGlobalUnits.h"
#include "core/config/ReadIniHelper.h"
#include "core/config/Settings.h"
#include "core/saved/Md5.h"
#include "engine/base/Text.h"
#include "engine/files/Files.h"

namespace {

constexpr const char* kPackages = "1.0.0.8";  // the version that the packages belong to
constexpr int kTries = 4;

// A line of the list: the path on the server, ",", and the digest, in capitals or small letters. An empty
// local file counts as whole.
bool isMissing(const std::string& path, const std::string& digest) {
  std::string local = AsynDownloadThread::getUpdatePath() + AsynDownloadThread::getFileName(path);
  if (!engine::Files::exists(local)) return true;
  std::string bytes = engine::Files::read(local);
  return !bytes.empty() && strcasecmp(md5_str(bytes).c_str(), digest.c_str()) != 0;
}

}  // namespace

UpdateSmallGameHelper* UpdateSmallGameHelper::share() {
  static auto* helper = new UpdateSmallGameHelper;
  return helper;
}

UpdateSmallGameHelper::UpdateSmallGameHelper() : thread_(new AsynDownloadThread(this)) {
  thread_->retain();
}

void UpdateSmallGameHelper::check(int game) {
  game_ = game;
  stopped_ = false;
  if (complete_.contains(game) || Settings::text("download.server").empty()) return finish();
  thread_->downloadUrl(checkFile());
}

void UpdateSmallGameHelper::autoStart() {
  goesOn_ = true;
  check(1);
}

void UpdateSmallGameHelper::stop() {
  stopped_ = true;
  goesOn_ = false;
  missing_.clear();
  fetched_ = 0;
  failures_ = 0;
}

std::string UpdateSmallGameHelper::checkFile() const {
  return engine::format("smallGame/%s/check_%d.dat", kPackages, game_);
}

void UpdateSmallGameHelper::downloadFinish(const std::string& url, bool ok) {
  if (stopped_) return;
  bool isList = url == AsynDownloadThread::urlOf(checkFile());
  // This file was asked for before stop(), and nobody waits for it.
  if (!isList && (fetched_ == missing_.size() || url != AsynDownloadThread::urlOf(missing_[fetched_])))
    return;
  if (!ok && isList) return finish();
  if (!ok) {
    if (++failures_ < kTries) return startDownload();
    stop();
    return notice::SmallGameDownLoadFailed.post();
  }
  if (isList) return compareFiles();
  failures_ = 0;
  ++fetched_;
  notice::SmallGameDownLoadProgress.post(static_cast<int>(fetched_ * 100 / missing_.size()));
  if (fetched_ == missing_.size()) return finish();
  startDownload();
}

void UpdateSmallGameHelper::compareFiles() {
  ReadIniHelper list;
  list.ReadFileData(AsynDownloadThread::getFileName(checkFile()));
  for (std::string line; list.GetNextLine(line);) {
    if (line.ends_with('\r')) line.pop_back();
    size_t comma = line.find(',');
    if (comma != std::string::npos && isMissing(line.substr(0, comma), line.substr(comma + 1)))
      missing_.push_back(line.substr(0, comma));
  }
  if (missing_.empty()) return finish();
  startDownload();
}

void UpdateSmallGameHelper::startDownload() {
  thread_->downloadUrl(missing_[fetched_]);
}

void UpdateSmallGameHelper::finish() {
  bool next = goesOn_ && game_ < CGlobalUnits::kMiniGames;
  complete_.insert(game_);
  stop();
  goesOn_ = next;
  notice::SmallGameDownLoadFinish.post();  // a listener may call stop()
  if (goesOn_) check(game_ + 1);
}

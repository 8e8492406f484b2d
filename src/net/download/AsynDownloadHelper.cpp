#include "net/download/AsynDownloadHelper.h"

#include <algorithm>

#include "core/config/Settings.h"
#include "core/texts/FileString.h"
#include "engine/base/Text.h"
#include "engine/files/Files.h"

namespace {

constexpr const char* kConfiguration = "GameConfig.ini.xbtq";
constexpr const char* kCalendar = "HolidayActive_New.ini.xbtq";
constexpr std::string_view kScrambled = ".xbtq";
constexpr int kNotices = 21;
constexpr int kStages = 3;
constexpr int kMostFailures = 10;  // after more than that the rest of a stage is skipped

}  // namespace

AsynDownloadHelper* AsynDownloadHelper::share() {
  static auto* helper = new AsynDownloadHelper;
  return helper;
}

AsynDownloadHelper::AsynDownloadHelper() : thread_(new AsynDownloadThread(this)) {
  thread_->retain();
  std::vector<std::string> paths = engine::Files::searchPaths();
  std::string first = AsynDownloadThread::getUpdatePath();
  if (!paths.empty() && paths.front() == first) return;
  paths.insert(paths.begin(), first);
  engine::Files::setSearchPaths(paths);
}

void AsynDownloadHelper::downloadCfg(MissingFiles missingOfStage) {
  missingOfStage_ = missingOfStage;
  int channel = FileString::getChannelByFile();
  queue_.push_back(kConfiguration);
  for (int i = 0; i < kNotices; ++i) queue_.push_back(engine::format("NoticeString%d_%d.txt", channel, i));
  configuration_ = true;
  nextFile();
}

void AsynDownloadHelper::downloadCfg_1() {
  queue_.push_front(kConfiguration);
  configuration_ = true;
  nextFile();
}

void AsynDownloadHelper::start() {
  started_ = true;
  nextFile();
}

void AsynDownloadHelper::downloadFinish(const std::string& url, bool ok) {
  std::string name = std::exchange(current_, "");
  if (ok && url.ends_with(kCalendar)) notice::DownloadFinish.post(std::string(kCalendar));
  if (!ok && !configuration_) {
    ++failures_;
    queue_.push_back(name);
  } else if (!ok && triedAgain_.insert(name).second) {
    queue_.insert(queue_.begin() + std::min<long>(1, std::ssize(queue_)), name);  // right after the next one
  }
  nextFile();
}

void AsynDownloadHelper::nextFile() {
  if (!started_ || !current_.empty() || Settings::text("download.server").empty()) return;
  while (queue_.empty() || failures_ > kMostFailures) {
    if (!nextToll()) return;
  }
  current_ = queue_.front();
  queue_.pop_front();
  thread_->downloadUrl(current_);
}

// Lists what the next stage lacks. False after the last one.
bool AsynDownloadHelper::nextToll() {
  configuration_ = false;
  triedAgain_.clear();
  failures_ = 0;
  queue_.clear();
  if (stage_ == kStages || !missingOfStage_) return false;
  queue_ = missingOfStage_(++stage_);
  return true;
}

bool AsynDownloadHelper::checkUpdate(const std::string& name) {
  using engine::Files;
  if (Files::exists(name) || Files::exists(AsynDownloadThread::getUpdatePath() + name)) return false;
  return !name.ends_with(kScrambled) || !Files::exists(name.substr(0, name.size() - kScrambled.size()));
}

bool AsynDownloadHelper::checkCfgpath(const std::string& url) {
  return url == AsynDownloadThread::urlOf(kConfiguration);
}

void AsynDownloadHelper::cleanLocalNoticString() {
  engine::Files::remove(AsynDownloadThread::getUpdatePath() + FileString::getNoticeString());
}

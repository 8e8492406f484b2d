#include "net/download/AsynDownloadHelper.h"

#include <algorithm>

#include "core/config/ReadIniHelper.h"
#include "core/config/Settings.h"
#include "core/texts/FileString.h"
#include "engine/base/Text.h"
#include "engine/files/Files.h"
#include "server/sea/FishConfInfo.h"
#include "server/sea/FishTask.h"

namespace {

constexpr const char* kConfiguration = "GameConfig.ini.xbtq";
constexpr const char* kCalendar = "HolidayActive_New.ini.xbtq";
constexpr std::string_view kScrambled = ".xbtq";
constexpr int kNotices = 21;
constexpr int kChannelWithOwnNotices = 811;
constexpr int kStages = 3;
constexpr int kMostFailures = 10;  // of a stage

// "fish.any" -> "fish.plist", when the game has no such file.
void checkAndAdd(std::deque<std::string>& list, const std::string& name, const char* extension) {
  std::string file = name.substr(0, name.find('.')) + extension;
  if (name.empty() || !AsynDownloadHelper::checkUpdate(file)) return;
  if (std::find(list.begin(), list.end(), file) == list.end()) list.push_back(file);
}

void getFishFrame(std::deque<std::string>& list, int stage) {
  std::vector<FishSpace::SingleFishInfo> fish, big, special;
  FishSpace::FishConfInfo::AnalyCfg(fish, big, stage);
  FishSpace::FishTask::AnalyCfg(special, stage);
  fish.insert(fish.end(), big.begin(), big.end());
  fish.insert(fish.end(), special.begin(), special.end());
  for (const FishSpace::SingleFishInfo& each : fish) {
    checkAndAdd(list, each.plistName, ".plist");
    checkAndAdd(list, each.plistName, ".png.xbtq");
  }
  for (const FishSpace::SingleFishInfo& each : fish) checkAndAdd(list, each.animName, ".plist");
}

void getBGFrame(std::deque<std::string>& list, int stage) {
  ReadIniHelper stages;  // of its own: the rooms may not have read theirs yet
  stages.ReadFileData("toll.conf");
  for (int id : stages.readSplitInt("TOLL_GATE_BACKGROUND", std::to_string(stage))) {
    checkAndAdd(list, engine::format("toll_bg_%d", id), ".jpg.xbtq");
  }
}

std::deque<std::string> missingOf(int stage) {
  std::deque<std::string> list;
  getFishFrame(list, stage);
  getBGFrame(list, stage);
  return list;
}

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

void AsynDownloadHelper::downloadCfg() {
  int channel = FileString::getChannelByFile();
  queue_.push_back(kConfiguration);
  for (int i = 0; i < kNotices; ++i) {
    queue_.push_back(channel == kChannelWithOwnNotices ? engine::format("NoticeString%d_%d.txt", channel, i)
                                                       : engine::format("NoticeString%d.txt", i));
  }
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
  } else if (!ok && ++failures_ == 1) {
    queue_.insert(queue_.begin() + std::min<long>(1, std::ssize(queue_)), name);  // right after the next one
  } else if (!ok) {
    failures_ = 0;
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
  failures_ = 0;
  queue_.clear();
  if (stage_ == kStages) return false;
  queue_ = missingOf(++stage_);
  return true;
}

bool AsynDownloadHelper::checkUpdate(const std::string& name) {
  using engine::Files;
  if (Files::exists(name) || Files::exists(AsynDownloadThread::getUpdatePath() + name)) return false;
  return !name.ends_with(kScrambled) || !Files::exists(name.substr(0, name.size() - kScrambled.size()));
}

bool AsynDownloadHelper::checkTollResource(int stage) {
  return !missingOf(stage).empty();
}

void AsynDownloadHelper::cleanLocalNoticString() {
  engine::Files::remove(AsynDownloadThread::getUpdatePath() + FileString::getNoticeString());
}

#include "server/sea/books/StageFiles.h"

#include <algorithm>

#include "core/config/ReadIniHelper.h"
#include "engine/base/Text.h"
#include "net/download/AsynDownloadHelper.h"
#include "server/sea/FishConfInfo.h"
#include "server/sea/FishTask.h"

namespace {

// For "fish.any", lists "fish.plist" when the game doesn't have it yet.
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
  ReadIniHelper stages;  // read here: the rooms may not have loaded theirs yet
  stages.ReadFileData("toll.conf");
  for (int id : stages.readSplitInt("TOLL_GATE_BACKGROUND", std::to_string(stage))) {
    checkAndAdd(list, engine::format("toll_bg_%d", id), ".png.xbtq");
  }
}

}  // namespace

std::deque<std::string> StageFiles::missing(int stage) {
  std::deque<std::string> list;
  getFishFrame(list, stage);
  getBGFrame(list, stage);
  return list;
}

bool StageFiles::checkTollResource(int stage) {
  return !missing(stage).empty();
}

#include "rewards/help/FishHelpIcon.h"

#include <algorithm>

#include "core/texts/FileString.h"
#include "engine/action/Action.h"
#include "engine/draw/FrameAnimation.h"
#include "engine/scene/Sprite.h"
#include "engine/ui/ScrollView.h"
#include "server/ServerConfig.h"
#include "server/sea/FishTask.h"

using namespace engine;
using FishSpace::FishConfInfo;
using FishSpace::FishTask;
using FishSpace::SingleFishInfo;

namespace {

constexpr int kSwimmers = 50;  // kinds of fish in the room's tables
constexpr int kColumns = 6;
constexpr Size kCell = {128, 132};

// The fish in the room's own tables, the cheapest first.
std::vector<SingleFishInfo> fishOfRoom() {
  std::vector<SingleFishInfo> fish;
  for (int kind = 0; kind < kSwimmers; ++kind) {
    if (const SingleFishInfo* info = FishConfInfo::GetFishInfo(kind)) fish.push_back(*info);
  }
  auto insert = [&fish](int kind) {
    const SingleFishInfo* info = FishTask::share()->getFishInfo(kind);
    if (!info) return;
    auto dearer = [info](const SingleFishInfo& other) { return other.lifeMin >= info->lifeMin; };
    fish.insert(std::find_if(fish.begin(), fish.end(), dearer), *info);
  };
  if (ServerConfig::share()->GetChannelCfg().bOx) insert(FishTask::kBoss);
  insert(FishTask::kBigBoss);
  return fish;
}

}  // namespace

void FishHelpIcon::fill() {
  fish_ = fishOfRoom();
  std::reverse(fish_.begin(), fish_.end());
  auto* view = get<ScrollView>("ScrollView_Fish");
  float rows = static_cast<float>((fish_.size() + kColumns - 1) / kColumns);
  view->setInnerSize({view->size().width, std::max(rows * kCell.height, view->size().height)});
  setRows("Cell_Fish", fish_.size(), &FishHelpIcon::fillCell);
}

void FishHelpIcon::fillCell(Widget* cell, int place) {
  constexpr Size kRoom = {104, 76};  // the room that a fish may take up
  const SingleFishInfo& fish = fish_[place];
  float rows = static_cast<float>((fish_.size() + kColumns - 1) / kColumns);
  float top = std::max(rows * kCell.height, get("ScrollView_Fish")->size().height);
  cell->setPosition(
      {(place % kColumns + 0.5f) * kCell.width, top - (place / kColumns + 0.5f) * kCell.height});

  Sprite* picture = Sprite::create(fish.framePrefix + (fish.animName.empty() ? ".png" : "_01.png"));
  if (picture) {
    // The fish swims to the right here, but its picture is drawn swimming down.
    picture->setRotation(270);
    picture->setScale(
        std::min({1.0f, kRoom.width / picture->size().height, kRoom.height / picture->size().width}));
    picture->setPosition({0, 14});
    if (FrameAnimation* swims = fish.animName.empty() ? nullptr : FrameAnimations::find(fish.animName)) {
      picture->run(forever(animate(swims)));
    }
    cell->add(picture, 1);
  }
  bool isRange = fish.lifeMax > fish.lifeMin;
  write(cell->get("Label_Multiple"), isRange ? FileString::fill("x%d-%d", {fish.lifeMin, fish.lifeMax})
                                             : FileString::fill("x%d", {fish.lifeMin}));
}

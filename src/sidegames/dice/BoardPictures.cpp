// What the prizes on the dice board are, and what they look like.
#include "rewards/prizes/PrizeNumbers.h"
#include "rewards/prizes/SeaPrizeInfo.h"
#include "sidegames/dice/GoldenFisheryHelper.h"

namespace {

constexpr const char* kUnknownFish = "Img_UserInfo_SkillBag.png";

}  // namespace

std::string GoldenFisheryHelper::getIconNameById(int kind, bool opensStage) const {
  if (opensStage) return "Img_GoldenFishery_Icon_Boss.png";
  if (kind == GoldenFisheryHelper::kExperience) return "Img_GoldenFishery_Icon_Exp.png";
  int32_t prize = prizeOf(PrizeNumbers::kBoard, kind);
  if (prize != -1) return SeaPrizeLook::of(prize).picture;
  return findFish(kind) ? getFishById(kind) + "_01.png" : kUnknownFish;
}

const FishSpace::SingleFishInfo* GoldenFisheryHelper::findFish(int id) const {
  int scene = id / kFirstFish - 1;
  if (!isFish(id) || scene >= kScenes) return nullptr;
  size_t place = id % kFirstFish / 100;  // from 1
  const std::vector<FishSpace::SingleFishInfo>& fish = m_vcSceneFish[scene];
  return place >= 1 && place <= fish.size() ? &fish[place - 1] : nullptr;
}

std::string GoldenFisheryHelper::getFishById(int id) const {
  const FishSpace::SingleFishInfo* fish = findFish(id);
  return fish ? fish->framePrefix : kUnknownFish;
}

FishSpace::SingleFishInfo GoldenFisheryHelper::getFishInfoById(int id) const {
  constexpr int kFirst = kFirstFish + 100;
  const FishSpace::SingleFishInfo* fish = findFish(id);
  if (!fish) fish = findFish(kFirst);
  return fish ? *fish : FishSpace::SingleFishInfo{};
}

// What the prizes on the dice board are, and what they look like.
#include <iterator>

#include "rewards/prizes/SeaPrizeInfo.h"
#include "sidegames/dice/GoldenFisheryHelper.h"

namespace {

constexpr const char* kUnknownFish = "Img_UserInfo_SkillBag.png";

// By the board's kinds of prizes, from 1 on: the kind that prize pop-up and bag have for it.
constexpr int kSeaPrizes[] = {
    4,               // gold
    1,  0,  2,  3,   // skills
    17, 23, 22,      // skill packs, sea tickets, raffle tickets
    60, 61, 62,      // yacht parts
    63, 64, 65,      // fishing rods
    66, 67, 68,      // yachts
    73,              // hourglasses
    8,  9,  10, 11,  // boxes of powder
    26, 27, 28, 29,  // drills
    69, 70, 71,      // submarines
};

}  // namespace

int GoldenFisheryHelper::seaPrizeOf(int kind) {
  return kind >= 1 && kind <= static_cast<int>(std::size(kSeaPrizes)) ? kSeaPrizes[kind - 1] : -1;
}

std::string GoldenFisheryHelper::getIconNameById(int kind, bool opensStage) const {
  if (opensStage) return "Img_GoldenFishery_Icon_Boss.png";
  if (kind == GoldenFisheryHelper::kExperience) return "Img_GoldenFishery_Icon_Exp.png";
  if (seaPrizeOf(kind) != -1) return SeaPrizeLook::of(seaPrizeOf(kind)).picture;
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

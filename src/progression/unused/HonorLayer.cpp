#include "progression/unused/HonorLayer.h"

#include <algorithm>
#include <numeric>

#include "core/texts/FileString.h"
#include "engine/animation/Armature.h"
#include "progression/titles/HonorHelper.h"
#include "progression/unused/HonorInfoLayer.h"
#include "progression/unused/HonorShareLayer.h"
#include "ui/DialogWords.h"
#include "ui/OpenOver.h"

using namespace engine;

namespace {

constexpr int kFirstNameText = 2054;  // + the title
constexpr int kPlaceText = 2077;
constexpr int kNoPlaceText = 2078;

bool isHeld(int title) {
  return HonorHelper::share()->GetBtnStatus(title) != HonorHelper::kNotHeld;
}

}  // namespace

HonorLayer::HonorLayer() : Dialog("HonorLayer.json") {
  on("BtnStatus_{}", &HonorLayer::open);
  notice::HonorToMatch.listen({this, &HonorLayer::destroy});
}

void HonorLayer::registerWords() {
  DialogWords::open<HonorLayer>("HonorLayer");
  DialogWords::open("HonorShareLayer", &HonorShareLayer::SetTitle);
  ScriptWords::give("titles", [](const ScriptValues&) {
    HonorHelper::share()->CheckCatchFish(10000);
    HonorHelper::share()->CheckFourSea(64);
    HonorHelper::share()->CheckFireSurprise(10000000);
    HonorHelper::share()->SetHonorRank(0, 3, 5000);
  });
}

std::string HonorLayer::pictureOf(int title) {
  return FileString::fill("Img_HonorLayer_%d_%d.png", {title, isHeld(title) ? 0 : 1});
}

std::string HonorLayer::nameOf(int title) {
  return FileString::getStringByID(kFirstNameText + title);
}

void HonorLayer::fill() {
  HonorHelper::share()->CheckAllHonor();
  titles_.resize(HonorHelper::kTitles);
  std::iota(titles_.begin(), titles_.end(), 0);
  std::stable_partition(titles_.begin(), titles_.end(), isHeld);
  showTitles();
  showRanks();
}

void HonorLayer::showTitles() {
  for (int place = 0; place < HonorHelper::kTitles; ++place) {
    int title = titles_[place];
    Widget* button = get("BtnStatus_{}", place);
    showPicture(button, pictureOf(title));
    write(get("Label_Title_{}", place), nameOf(title));
    // A new title shines until the player looks at it.
    Armature* shine = button->find<Armature>();
    bool isNew = HonorHelper::share()->GetBtnStatus(title) == HonorHelper::kNew;
    if (shine && !isNew) shine->removeFromParent();
    if (shine || !isNew) continue;
    shine = Armature::create("lansefaguang");
    shine->play("Animation1");
    button->add(shine, -1);
  }
}

void HonorLayer::showRanks() {
  for (int board = 0; board < HonorHelper::kRankBoards; ++board) {
    int rank = HonorHelper::share()->GetHonorRank(board);
    write(get("Label_Rank_{}", board),
          rank > 0 ? FileString::getStringByID(kPlaceText, {rank}) : FileString::getStringByID(kNoPlaceText));
  }
}

void HonorLayer::open(int place) {
  int title = titles_[place];
  HonorInfoLayer* info = HonorInfoLayer::create();
  info->SetTitle(title);
  openOver(this, info);
  if (HonorHelper::share()->GetBtnStatus(title) != HonorHelper::kNew) return;
  HonorHelper::share()->SetBtnStatus(title, HonorHelper::kLookedAt);
  showTitles();
}

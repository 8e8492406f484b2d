#include "store/vip/VipDialog.h"

#include <vector>

#include "core/Notices.h"
#include "core/texts/FileString.h"
#include "engine/action/Action.h"
#include "engine/scene/Director.h"
#include "engine/ui/LoadingBar.h"
#include "engine/ui/PageView.h"
#include "progression/signin/TotalSignLayer.h"
#include "progression/vip/VipLevelHelper.h"
#include "server/PanStatisticsHelper.h"
#include "store/shop/StoreDialog.h"
#include "store/vip/VipProgress.h"
#include "ui/OpenOver.h"

using namespace engine;

namespace {

constexpr int kRows = 6;
constexpr int kFirstCannonNameText = 523;  // one for every two levels
constexpr int kEntrance = 2;               // in the statistics of purchases
constexpr Color kPlain = {125, 50, 24};
constexpr Color kSpecial = {255, 66, 0};
constexpr Color kNotYet = {130, 130, 130};
enum Gift { kNotReached = 0, kDue = 1, kTaken = 2 };

struct Level {
  std::vector<int> texts;
  int special;  // the line that is highlighted
};
const Level& about(int level) {
  static const std::vector<Level> kLevels = {
      {{341, 343, 344, 349}, 1},           {{346, 347, 348}, 0},
      {{350, 352, 353, 354}, 2},           {{355, 356, 357, 358}, 2},
      {{359, 360, 361, 362}, 0},           {{363, 364, 365, 366}, 2},
      {{367, 368, 369, 370, 371, 372}, 1}, {{373, 374, 375, 376, 377}, 1},
      {{378, 379, 380, 381, 382, 383}, 1}, {{384, 385, 386, 387, 388, 389}, 1}};
  return kLevels[level - 1];
}

int firstShown() {
  const VipLevelHelper* vip = VipLevelHelper::share();
  for (int level = vip->getVipLevel(); level > 0; --level) {
    if (vip->isReceive(level) == kDue) return level;
  }
  return vip->getNextVipLevel();
}

void showState(Widget* gift, int state) {
  gift->stopAllActions();
  gift->setScale(1);
  gift->setVisible(state != kTaken);
  gift->setTouchable(state == kDue);
  gift->setColor(state == kDue ? Color{255, 255, 255} : kNotYet);
  if (state == kDue) gift->run(forever(sequence({scaleTo(0.3f, 0.9f, 1.1f), scaleTo(0.3f, 1, 1)})));
}

}  // namespace

VipDialog::VipDialog() : Dialog("VipDialog.json"), level_(firstShown()) {
  on("Btn_VIPDialog_Close", &VipDialog::destroy);
  on("Btn_VIPDialog_Pay", &VipDialog::openStore);
  on("Btn_VIPDialog_Page_{}", &VipDialog::turn);
  on("Btn_VIPDialog_Gift", &VipDialog::showGift);
  notice::PayAddScore.listen({this, &VipDialog::purchased});
  overhear(&VipDialog::rewarded);
}

void VipDialog::UpdateVipInfo(int level) {
  if (level >= 1 && level <= VipLevelHelper::kHighestLevel) level_ = level;
}

void VipDialog::fill() {
  PanStatisticsHelper::share()->setSub1ID(kEntrance);
  UpdateVipDialog();
  InitVipPageView(0, level_);
}

void VipDialog::UpdateVipDialog() {
  VipProgress::show(root());
}

void VipDialog::InitVipPageView(int page, int level) {
  Widget* sheet = get("Page_{}", page);
  write(sheet->get("AtlasLabel_Vip"), "VIP " + std::to_string(level));
  int cannon = (level + 1) / 2;
  showPicture(sheet->get("Image_VipDialog_Gun"), "GunVip_" + std::to_string(cannon) + "_3.png");
  write(sheet->get("Label_Str_name"), FileString::getStringByID(kFirstCannonNameText + cannon - 1));
  const Level& shown = about(level);
  for (int row = 0; row < kRows; ++row) {
    Widget* line = sheet->get(numbered("Label_VIPDialog_Info{}", row));
    bool isUsed = row < static_cast<int>(shown.texts.size());
    line->setVisible(isUsed);
    if (!isUsed) continue;
    write(line, FileString::getStringByID(shown.texts[row]));
    line->setColor(row == shown.special ? kSpecial : kPlain);
  }
  showState(sheet->get("Btn_VIPDialog_Gift"), VipLevelHelper::share()->isReceive(level));
}

// After the last level comes the first again. Only two sheets are ever seen.
void VipDialog::turn(int forward) {
  int old = level_;
  int last = VipLevelHelper::kHighestLevel;
  level_ = forward ? old % last + 1 : (old + last - 2) % last + 1;
  InitVipPageView(forward ? 0 : 1, old);
  InitVipPageView(forward, level_);
  auto* pages = get<PageView>("PageView_88");
  pages->jumpToPage(1 - forward);
  pages->scrollToPage(forward);
}

void VipDialog::showGift() {
  TotalSignLayer* gift = TotalSignLayer::create();
  gift->SetShowDex(TotalSignLayer::kVipLevel);
  gift->SetVipGiftDex(level_);
  openOver(this, gift);
}

// A store that is open lies below this page, a new one above it.
void VipDialog::openStore() {
  bool isBelow = Director::runningScene()->child(StoreDialog::kTag);
  StoreDialog::open(StoreDialog::kGems);
  if (isBelow) destroy();
}

void VipDialog::purchased(int) {
  UpdateVipDialog();
  level_ = firstShown();
  InitVipPageView(0, level_);
  get<PageView>("PageView_88")->jumpToPage(0);
}

void VipDialog::rewarded(const VipRewardAnswer&) {
  for (int page : {0, 1})
    showState(get("Page_{}", page)->get("Btn_VIPDialog_Gift"), VipLevelHelper::share()->isReceive(level_));
}

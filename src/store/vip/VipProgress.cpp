#include "store/vip/VipProgress.h"

#include <algorithm>

#include "core/texts/FileString.h"
#include "engine/ui/LoadingBar.h"
#include "progression/vip/VipLevelHelper.h"
#include "server/player/VipLevels.h"
#include "ui/Widgets.h"

namespace {
constexpr int kNextText = 340;
constexpr int kHighestText = 2412;
}  // namespace

void VipProgress::show(engine::Widget* root) {
  const VipLevelHelper* vip = VipLevelHelper::share();
  int level = vip->getVipLevel();
  int next = vip->getNextVipLevel();
  int begin = VipLevelHelper::getMoneyByLevel(level);
  int length = std::max(VipLevelHelper::getMoneyByLevel(next) - begin, 1);
  write(root->get("AtlasLabel_VIP_Now"), "VIP " + std::to_string(level));
  write(root->get("AtlasLabel_VIP_Next"), "VIP " + std::to_string(next));
  bool isHighest = next == level;
  int percent = isHighest ? 100 : (vip->getPayMoney() - begin) * 100 / length;
  root->get<engine::LoadingBar>("ProgressBar_VIP")->setPercent(std::clamp(percent, 0, 100));
  write(root->get("Label_VIP"),
        isHighest ? FileString::getStringByID(kHighestText)
                  : FileString::getStringByID(
                        kNextText, {grouped(vip->getNextMoney() * VipLevels::kGemsForMoney), next}));
}

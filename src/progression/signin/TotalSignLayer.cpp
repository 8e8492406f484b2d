#include "progression/signin/TotalSignLayer.h"

#include "core/texts/FileString.h"
#include "progression/signin/DailyLandHelper.h"
#include "progression/signin/SignInPrize.h"
#include "progression/vip/VipLevelHelper.h"
#include "server/ServerConfig.h"
#include "server/Talk.h"
#include "ui/numbers/GameScoreProxy.h"

namespace {
constexpr int kFirstTitleText = 1466;  // + dex_
constexpr int kDue = 1;                // status of a reward that can be taken
}  // namespace

TotalSignLayer::TotalSignLayer() : Dialog("TotalSignLayer.json") {
  closeBy("Btn_Public_Close");
  on("Public_BtnGet", &TotalSignLayer::take);
  overhear(&TotalSignLayer::signedIn);
  overhear(&TotalSignLayer::rewarded);
}

void TotalSignLayer::fill() {
  if (dex_ < kHalfMonth || dex_ > kVipLevel) return;
  write(get("Label_Title"), FileString::getStringByID(kFirstTitleText + dex_));
  if (dex_ == kVipLevel) {
    const VipRewardInfo* reward = VipLevelHelper::getReward(vipLevel_);
    if (!reward) return;
    bool isOpen = VipLevelHelper::share()->isReceive(vipLevel_) == kDue;
    return showPrize(reward->iScore, "Img_UserInfo_SkillStop.png", reward->iSkill6, isOpen);
  }
  const ScoreConfig& prizes = ServerConfig::share()->GetScoreCfg();
  showPrize(prizes.iDailyTotalScore[dex_], GetIconImgName(prizes.iDailyTotalType[dex_]),
            prizes.iDailyTotalCount[dex_], DailyLandHelper::share()->GetTotalSignTask(dex_).cbStatus == kDue);
}

void TotalSignLayer::showPrize(int gold, const char* picture, int count, bool canBeTaken) {
  write(get("Num_TotalSignLayer_Prize"), gold);
  showPicture(get("Img_Icon"), picture);
  write(get("AtlasLabel_JinPao"), count);
  showUsable(get("Public_BtnGet"), canBeTaken);
}

void TotalSignLayer::take() {
  if (dex_ == kVipLevel) {
    ask(VipRewardRequest{vipLevel_});
  } else {
    ask(SignInRequest{SignInRequest::kInTheMonth, static_cast<uint8_t>(dex_)});
  }
}

// Only closes: the sign-in page below shows what the player has got.
void TotalSignLayer::signedIn(const SignInAnswer&) {
  destroy();
}

void TotalSignLayer::rewarded(const VipRewardAnswer& answer) {
  GameScoreProxy::share()->flyScore(GameScoreProxy::ownScore(), answer.gold, true);
  destroy();
}

#include "rewards/prizes/SeaPrizeInfo.h"

#include "core/texts/FileString.h"
#include "rewards/prizes/CannonNames.h"

namespace {

constexpr int kFirstNameText = 1300;      // + the kind
constexpr int kFirstToolNameText = 2714;  // one for each event of the seasons
constexpr int kTiers = 4;                 // of each event's tools

constexpr SeaPrizeLook kNoLook;

constexpr SeaPrizeLook kLooks[kSeaPrizeTypes] = {
    // Skills
    {"Btn_Public_Skill_4.png"},
    {"Btn_Public_Skill_1.png"},
    {"Img_UserInfo_SkillStop.png"},
    {"Btn_Public_Skill_3.png"},
    // 4: gold
    {"Img_UserInfo_Score0.png"},
    {"Img_UserInfo_Score1.png"},
    {"Img_UserInfo_Score2.png"},
    {"Img_UserInfo_Score3.png"},
    // 8: boxes of powder
    {"Img_UserInfo_Box0.png"},
    {"Img_UserInfo_Box1.png"},
    {"Img_UserInfo_Box2.png"},
    {"Img_UserInfo_Box3.png"},
    // 12: VIP bags, and the skill pack
    {"Img_UserInfo_Vip0.png"},
    {"Img_UserInfo_Vip1.png"},
    {"Img_UserInfo_Vip2.png"},
    {"Img_UserInfo_Vip3.png"},
    {"Img_UserInfo_Vip4.png"},
    {"Img_UserInfo_SkillBag.png"},
    // 18: tickets
    {"Img_UserInfo_Lottery0.png"},
    {"Img_UserInfo_Lottery1.png"},
    {"Img_UserInfo_Lottery2.png"},
    {},
    {"Img_UserInfo_Lottery.png", 1.2f},
    {"Img_UserInfo_SeaLottery.png"},
    {},
    {"Img_UserInfo_FestivalScore.png"},
    // 26: drills
    {"Img_UserInfo_Dirll_0.png"},
    {"Img_UserInfo_Dirll_1.png"},
    {"Img_UserInfo_Dirll_2.png"},
    {"Img_UserInfo_Dirll_3.png"},
    // 30: the fire skill, the gold finger
    {"Img_UserInfo_Huo_Skill.png"},
    {"Img_UserInfo_Gold_Finger_0.png"},
    {"Img_UserInfo_Gold_Finger.png"},
    // 33: what is collected in the events of the seasons
    {"Resource_PayAward_17.png", 2},
    {"Resource_PayAward_19.png", 1.5f},
    {"Resource_PayAward_20.png", 1.5f},
    {"Resource_PayAward_21.png", 1.5f},
    {"Resource_PayAward_23.png", 1.5f},
    {"Resource_PayAward_24.png", 1.5f},
    // 39: cannons
    {"GunVip_7_1.png", 1, false},
    {"GunVip_8_1.png", 1, false},
    {"GunVip_9_1.png", 1, false},
    {"GunVip_10_1.png", 1, false},
    {"GunVip_11_1.png", 1, false},
    {"GunVip_12_3.png", 1.2f},
    {"GunVip_13_1.png", 1, false},
    {"GunVip_14_1.png", 1, false},
    {"GunVip_15_1.png", 1, false},
    {"GunVip_16_1.png", 1, false},
    {"GunVip_17_1.png", 1, false},
    {"GunVip_18_1.png", 1, false},
    {"GunVip_19_1.png", 1, false},
    {"GunVip_20_1.png", 1, false},
    {},
    // 54: events
    {"Img_UserInfo_Tel_50.png", 0.5f},
    {"Img_UserInfo_NextLuck.png"},
    {"Img_UserInfo_Banger.png", 0.5f},
    {"Img_UserInfo_GoldBall.png", 0.7f},
    {"Img_UserInfo_YARVEL.png", 0.5f},
    {"Img_UserInfo_BossProp_6.png", 1.2f},
    // 60: yacht parts, fishing rods, yachts
    {"Btn_YachtUpGrade_8.png"},
    {"Btn_YachtUpGrade_9.png"},
    {"Btn_YachtUpGrade_10.png"},
    {"Img_YachtMain_18.png"},
    {"Img_YachtMain_19.png"},
    {"Img_YachtMain_20.png"},
    {"Img_YachtMain_9.png", 1.2f},
    {"Img_YachtMain_10.png", 1.2f},
    {"Img_YachtMain_11.png", 1.2f},
    // 69: submarines, the dice, the hourglass
    {"Img_UserInfo_Submarine_0.png"},
    {"Img_UserInfo_Submarine_1.png"},
    {"Img_UserInfo_Submarine_2.png"},
    {"Btn_GoldenFishery_Normal.png"},
    {"Img_YachtMain_6.png"},
};

// The tools of the seasons.
constexpr SeaPrizeLook kTools[kLastSeasonToolPrize - kFirstSeasonToolPrize + 1] = {
    {"Icon_PayAward_200.png"}, {"Icon_PayAward_201.png"}, {"Icon_PayAward_202.png"},
    {"Icon_PayAward_203.png"}, {"Icon_PayAward_204.png"}, {"Icon_PayAward_205.png"},
    {"Icon_PayAward_206.png"}, {"Icon_PayAward_207.png"}, {"Icon_PayAward_208.png"},
    {"Icon_PayAward_209.png"}, {"Icon_PayAward_210.png"}, {"Icon_PayAward_211.png"},
    {"Icon_PayAward_212.png"}, {"Icon_PayAward_213.png"}, {"Icon_PayAward_214.png"},
    {"Icon_PayAward_215.png"}, {"Icon_PayAward_216.png"}, {"Icon_PayAward_217.png"},
    {"Icon_PayAward_218.png"}, {"Icon_PayAward_219.png"}, {"Icon_PayAward_220.png"},
    {"Icon_PayAward_221.png"}, {"Icon_PayAward_222.png"}, {"Icon_PayAward_223.png"},
    {"Icon_PayAward_224.png"}, {"Icon_PayAward_225.png"}, {"Icon_PayAward_226.png"},
    {"Icon_PayAward_227.png"}, {"Icon_PayAward_228.png"}, {"Icon_PayAward_229.png"},
    {"Icon_PayAward_230.png"}, {"Icon_PayAward_231.png"},
};

bool isTool(int32_t type) {
  return type >= kFirstSeasonToolPrize && type <= kLastSeasonToolPrize;
}

}  // namespace

int64_t goldIn(const SeaPrizes& prizes) {
  int64_t gold = 0;
  for (const SeaPrizeInfo& prize : prizes) {
    if (isGold(prize.type) && prize.count > 0) gold += prize.count;
  }
  return gold;
}

SeaPrizes times(int factor, SeaPrizes prizes) {
  for (SeaPrizeInfo& prize : prizes) prize.count *= factor;
  return prizes;
}

const SeaPrizeLook& SeaPrizeLook::of(int32_t type) {
  if (isTool(type)) return kTools[type - kFirstSeasonToolPrize];
  return type >= 0 && type < kSeaPrizeTypes ? kLooks[type] : kNoLook;
}

std::string SeaPrizeLook::nameOf(int32_t type) {
  if (type >= kFirstCannonPrize && type <= kLastCannonPrize) return GetBossGunNameText(type - cannonPrize(0));
  int text =
      isTool(type) ? kFirstToolNameText + (type - kFirstSeasonToolPrize) / kTiers : kFirstNameText + type;
  return FileString::getStringByID(text);
}

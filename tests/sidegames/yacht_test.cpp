#include <map>

#include "engine/base/Random.h"
#include "progression/LonePlayer.h"
#include "progression/bag/SkillPropHelper.h"
#include "sidegames/yacht/YachtHelper.h"

TEST_F(LonePlayer, BeginsWithAYachtAndKeepsWhatItWins) {
  earlier([] {
    YachtHelper* harbour = YachtHelper::share();
    ASSERT_EQ(harbour->GetMyYachtInfo(0).size(), 1u);
    EXPECT_EQ(harbour->GetMyYachtInfo(0)[0].iDurability, 10);
    EXPECT_EQ(harbour->GetFishingRod(0), 5);
    SkillPropHelper::share()->AddProp(prop::kHourGlass, 3);
    harbour->AddYachtNum(2, 2);
    harbour->AddYachtProp(1, 4);
    harbour->ReduceFishingRod(0, 7);
  });
  Json::Value file = saved("YachtInfo.dat");
  for (const char* key :
       {"m_GoSeaInfo", "m_vecMyYachtInfo0", "m_vecMyYachtInfo1", "m_vecMyYachtInfo2", "m_iDurability",
        "m_iYachtProp", "m_iFishingRod", "m_iTimeHourGlass", "m_iYachtTime", "m_iYachtIDdex"})
    EXPECT_TRUE(file.isMember(key)) << key;
  YachtHelper* harbour = YachtHelper::share();
  EXPECT_EQ(SkillPropHelper::share()->GetPropCount(prop::kHourGlass), 3);
  EXPECT_EQ(harbour->GetMyYachtInfo(0).size(), 1u);
  EXPECT_EQ(harbour->GetMyYachtInfo(2)[1].iId, 2);
  EXPECT_EQ(harbour->GetYachtProp(1), 4);
  EXPECT_EQ(harbour->GetFishingRod(0), 0);  // never less than none
}

TEST_F(LonePlayer, ComposesYachtsFromPartsAndFromLesserOnes) {
  YachtHelper* harbour = YachtHelper::share();
  for (int part = 0; part < 3; ++part) harbour->AddYachtProp(part, 5 - part - (part == 0 ? 1 : 0));
  EXPECT_FALSE(harbour->IsCompose(0));  // a part is missing
  harbour->AddYachtProp(0, 1);
  EXPECT_TRUE(harbour->IsCompose(0));
  harbour->AddYachtNum(0, 3);
  EXPECT_FALSE(harbour->IsCompose(1));
  harbour->AddYachtNum(0, 1);
  EXPECT_TRUE(harbour->IsCompose(1));
  harbour->ReduceYachtNum_Id(0, 3, 2);  // yacht 3, then the first in the harbour
  std::vector<MyYachtInfo> left = harbour->GetYachtNum(0, 100, 0);
  ASSERT_EQ(left.size(), 3u);
  EXPECT_EQ(left[0].iId, 1);
  EXPECT_EQ(left[2].iId, 4);
}

TEST_F(LonePlayer, GetsYachtPartsFromBigFish) {
  YachtHelper* harbour = YachtHelper::share();
  std::map<int, int> drawn;
  for (int i = 0; i < 20000; ++i) ++drawn[harbour->GetRandDropYachtPropInfo()];
  for (int kind = 0; kind < 3; ++kind) {
    EXPECT_EQ(harbour->GetYachtProp(kind), drawn[10 + kind]);
    EXPECT_EQ(harbour->GetFishingRod(kind), drawn[13 + kind] + (kind == 0 ? 5 : 0));
  }
  EXPECT_NEAR(drawn[-1], 7400, 300);
  EXPECT_NEAR(drawn[10], 4600, 300);
  EXPECT_NEAR(drawn[12], 400, 100);
}

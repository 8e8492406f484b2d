#include "activities/exchange/PayAwardHelper.h"
#include "progression/LonePlayer.h"
#include "progression/giftcodes/GiftHelper.h"
#include "progression/newplayer/NewPlayTaskHelper.h"
#include "progression/profile/UserInfoHelper.h"
#include "progression/ranks/FeatHelper.h"
#include "progression/ranks/RankUpload.h"
#include "progression/sharing/ShareHelper.h"

TEST_F(LonePlayer, KeepsTheFirstNameUntilItIsChanged) {
  std::string drawn;
  earlier([] { UserInfoHelper::share()->GetNickName(); });
  drawn = saved("UserInfo.dat")["m_NickName"].asString();
  EXPECT_EQ(drawn.size(), 8u);
  UserInfoHelper* user = UserInfoHelper::share();
  EXPECT_EQ(user->GetNickName(), drawn);
  Listener changes(notice::ChangeUserInfo);
  user->SetNickName("小鱼");
  user->SetNickName("小鱼");
  EXPECT_EQ(changes.heard, 1);
  EXPECT_EQ(user->GetNickName(), "小鱼");
  user->SetHeadDex(5);
  EXPECT_EQ(user->GetHeadDex(), 0);
}

TEST_F(LonePlayer, HidesANameWithAForbiddenWord) {
  save("shield.txt", "bad, worse,\r\n,");
  UserInfoHelper* user = UserInfoHelper::share();
  for (auto [name, shown] : {std::pair{"good", "good"}, {"notbad", "***"}, {"worse", "***"}, {"", ""}}) {
    user->SetNickName(name);
    EXPECT_EQ(user->GetNickName(), shown);
  }
}

TEST_F(LonePlayer, GetsRankPrizesByPlace) {
  const struct {
    int kind, rank, gold;
  } kPlaces[] = {{0, 2, 100000}, {0, 4, 50000}, {1, 10, 50000}, {1, 11, 30000},
                 {1, 50, 20000}, {0, 0, 0},     {0, 51, 0},     {2, 5, 0}};
  for (const auto& place : kPlaces) {
    EXPECT_EQ(FeatHelper::GetRanPrizeInfo(place.kind, place.rank).iScore, place.gold)
        << place.kind << place.rank;
  }
  FeatHelper* feat = FeatHelper::share();
  EXPECT_FALSE(feat->CheckLastRankPrizeTime(0));
  at("2026-3-8 10:00:00");  // a Sunday
  for (int kind : {0, 1}) {
    EXPECT_TRUE(feat->CheckLastRankPrizeTime(kind));
    feat->SetLastRankPrizeTime(kind);
    EXPECT_FALSE(feat->CheckLastRankPrizeTime(kind));
  }
  at("2026-3-9 10:00:00");
  EXPECT_TRUE(feat->CheckLastRankPrizeTime(0) && feat->CheckLastRankPrizeTime(1));
  feat->addFeat(30);
  feat->addFeat(-5);
  EXPECT_EQ(feat->getFeat(), 30);
}

TEST_F(LonePlayer, PutsAnyNameSafelyIntoARequest) {
  UserInfoHelper::share()->SetNickName("%s&feat=9 鱼");
  std::string upload = rankUpload(RankBoard::kFeat, "phone 7", 3);
  EXPECT_NE(upload.find("strIDFA=phone%207&"), std::string::npos) << upload;
  EXPECT_EQ(rankUpload(RankBoard::kFeat, "phone", 3), "");
  EXPECT_NE(upload.find("&feat=3&head=0&name=%25s%26feat%3D9%20%E9%B1%BC"), std::string::npos) << upload;
}

TEST_F(LonePlayer, RedeemsEachGiftCodeOnce) {
  save("GiftInfo.json", "\xEF\xBB\xBF[\"TWICE1\",\"TWICE1\",null,7]");
  earlier([] {
    EXPECT_FALSE(GiftHelper::share()->Receive("twice1"));
    EXPECT_TRUE(GiftHelper::share()->Receive("TWICE1"));
  });
  earlier([] {
    EXPECT_FALSE(GiftHelper::share()->isUsed("TWICE1"));
    EXPECT_TRUE(GiftHelper::share()->Receive("TWICE1"));
    EXPECT_FALSE(GiftHelper::share()->Receive("TWICE1"));
    EXPECT_TRUE(GiftHelper::share()->isUsed("TWICE1"));
    EXPECT_FALSE(GiftHelper::share()->isUsed("NEVER1"));
  });
  save("GiftInfo2019-8-20.dat", "[\"TWI");
  for (int start = 0; start < 2; ++start) {
    earlier([] { EXPECT_FALSE(GiftHelper::share()->Receive("TWICE1")); });
  }
}

TEST_F(LonePlayer, CountsSharesByDay) {
  earlier([] {
    for (int i = 0; i < 2; ++i) ShareHelper::share()->saveShareInfo(ShareHelper::kTimeline);
  });
  ShareHelper* shares = ShareHelper::share();
  shares->saveShareInfo(ShareHelper::kTimeline);
  shares->saveShareInfo(ShareHelper::kFriend);
  EXPECT_EQ(shares->getShareCount(ShareHelper::kTimeline), 3);
  offline("2026-3-3 10:00:00");
  EXPECT_EQ(shares->getShareCount(ShareHelper::kTimeline), 0);
  shares->saveShareInfo(ShareHelper::kTimeline);
  EXPECT_EQ(shares->getShareCount(ShareHelper::kTimeline), 1);
  EXPECT_EQ(shares->getShareCount(ShareHelper::kFriend), 0);
}

TEST_F(LonePlayer, ExchangesWhatTheConfigurationOffers) {
  save("PayAwardInfo17.dat", "{cut");
  PayAwardHelper* awards = PayAwardHelper::share();
  PayAwardPrizeInfo prize = awards->GetPrizeInfo(16, 0);
  ASSERT_GT(prize.iExchangeCount, 1);
  awards->SubChangeCount(16, 0);
  EXPECT_EQ(awards->GetChangeCount(16, 0), prize.iExchangeCount - 1);
  EXPECT_EQ(awards->GetChangeCount(17, 0), awards->GetPrizeInfo(17, 0).iExchangeCount);
  for (int i : {-1, 6}) EXPECT_EQ(awards->GetPrizeInfo(16, i).iResourceCount, 0);
  for (auto [id, popUp] :
       {std::pair{0, 1}, {1, 0}, {6, 10}, {13, 23}, {21, 16}, {98, 98}, {99, 4}, {100, 0}, {120, 52}}) {
    EXPECT_EQ(PayAwardHelper::PayAwardPrizeId2SeaPrizeId(id), popUp) << id;
  }
}

TEST_F(LonePlayer, FollowsTheChainForNewPlayers) {
  NewPlayTaskHelper* chain = NewPlayTaskHelper::share();
  EXPECT_FALSE(chain->getIsStartNewPlayTask());
  int group, task;
  chain->getShowInfo(group, task);
  EXPECT_EQ(std::pair(group, task), std::pair(1, 7));
  int need = chain->getNewPlayTaskInfo(7).TaskCount;
  ASSERT_GT(need, 0);
  chain->updateTaskInfo(1, need);
  EXPECT_TRUE(chain->isDoneNewPlayTask(7, false));
  EXPECT_TRUE(chain->isDoneNewPlayTask(1, true));
  chain->getPrize(7);
  EXPECT_FALSE(chain->isDoneNewPlayTask(1, true));
  for (int i = 0; i < NewPlayTaskHelper::kTasks; ++i) chain->getPrize(i);
  EXPECT_TRUE(chain->isAllDone());
  chain->getShowInfo(group, task);
  EXPECT_EQ(std::pair(group, task), std::pair(0, 4));
}

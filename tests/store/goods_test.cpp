// What the store has on offer, when it comes anew, and that each thing can be bought.
#include "app/bridge/JniSink.h"
#include "core/config/ReadIniHelper.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/files/Files.h"
#include "progression/LonePlayer.h"
#include "progression/bag/SkillPropHelper.h"
#include "progression/newplayer/NewPlayerActiveHelper.h"
#include "progression/vip/VipLevelHelper.h"
#include "server/FishesManageServer.h"
#include "server/ServerConfig.h"
#include "server/Talk.h"
#include "sidegames/dice/GoldenFisheryHelper.h"
#include "store/StoreHelper.h"
#include "store/purchase/Purchases.h"
#include "store/shop/FreeBag.h"

namespace {

bool isSold(int payId, int price, int64_t amount) {
  return JniSink::getPaySign(payId, price, static_cast<int>(amount)) != "N/A";
}

void buy(int payId, int64_t gold) {
  PaySuccessInfo paid;
  paid.payId = static_cast<uint8_t>(payId);
  paid.amount = static_cast<int32_t>(gold);
  ask(paid);
}

// How much the player has of a thing. StoreInfo.ini numbers things as the bag does, and gold as 99.
int64_t owned(int goods) {
  constexpr int kGoldOfFile = 99;
  if (goods == kGoldOfFile) return FishSpace::FishesManageServer::share(true)->getRealScore();
  // A pack is one more of each skill at once.
  if (goods == prop::kSkillPackage) return SkillPropHelper::share()->GetSkillCount(SkillKind::kLock);
  return SkillPropHelper::share()->GetPropCount(goods);
}

struct HeardBag : CLobbyDataSink {
  HeardBag() { hear(&HeardBag::taken); }
  void taken(const FreeBagAnswer& answer) { prizes = answer.prizes; }
  SeaPrizes prizes;
};

}  // namespace

TEST_F(LonePlayer, FindsAPayPointForEverythingThatIsOnOffer) {
  StoreHelper* store = StoreHelper::share();
  ServerConfig::share()->loadcfg(false);
  ASSERT_GT(ServerConfig::share()->GetActiveFavorableCfg(0).money, 0);
  for (int number = 0; number < 8; ++number) {
    ActiveFavorableCfg offer = ServerConfig::share()->GetActiveFavorableCfg(number);
    if (offer.money == 0) continue;
    EXPECT_TRUE(isSold(offer.type, offer.money, offer.favorablescore)) << "offer " << number;
  }
  for (auto [payId, number] : {std::pair<int, int>{PayId::LateSignIn, 0}, {PayId::LateSignInLarge, 4}}) {
    ActiveFavorableCfg offer = ServerConfig::share()->GetActiveFavorableCfg(number);
    EXPECT_TRUE(isSold(payId, offer.money, offer.favorablescore)) << "late sign-in with offer " << number;
  }
  constexpr int kFirst[] = {PayId::FirstVipBag, PayId::FirstMedalBag, PayId::FirstPropBag};
  for (StoreHelper::Bags bags : {StoreHelper::kVip, StoreHelper::kMedal, StoreHelper::kProp}) {
    for (int bag = 0; bag < StoreHelper::countOf(bags); ++bag) {
      const StoreBagInfo& info = store->getBagInfo(bags, bag);
      ASSERT_FALSE(info.prizes.empty());
      int64_t gold = isGold(info.prizes[0].type) ? info.prizes[0].count : 0;
      EXPECT_TRUE(isSold(kFirst[bags] + bag, info.PayMoney, gold)) << "bag " << bag << " of " << bags;
    }
  }
  EXPECT_EQ(engine::Log::errors(), 0);
}

TEST_F(LonePlayer, HearsAtTheStartOfWhatNobodySells) {
  auto change = [](const char* file, const std::string& from, const std::string& to) {
    std::string text = engine::Files::read(file);
    size_t place = text.find(from);
    ASSERT_NE(place, std::string::npos) << from;
    save(file, text.replace(place, from.size(), to));
  };
  change("ActiveFavorableScore.ini", "code = qx014", "code = qx0144");
  change("StoreInfo.ini", "PrizeCount3 = 1200000", "PrizeCount3 = 1200001");
  testing::internal::CaptureStderr();
  ServerConfig::share()->loadcfg(true);
  StoreHelper::share();
  EXPECT_EQ(testing::internal::GetCapturedStderr(),
            "ERROR: ActiveFavorableScore.ini: PayPoints.h doesn't sell offer [4]\n"
            "ERROR: StoreInfo.ini: PayPoints.h doesn't sell bag 3 of [VIP]\n");
  EXPECT_EQ(ServerConfig::share()->GetActiveFavorableCfg(5).money, 1280)
      << "the other offers are still there";
}

TEST_F(LonePlayer, GetsEverythingThatIsInABagOnceInItsTime) {
  at("2026-3-2 10:00:00");
  StoreHelper* store = StoreHelper::share();
  store->Initialize(StoreHelper::kVip);
  store->Initialize(StoreHelper::kMedal);
  store->InitializePropStore();
  ReadIniHelper file;
  ASSERT_TRUE(file.ReadFileData("StoreInfo.ini"));
  struct Kind {
    StoreHelper::Bags bags;
    int payId;
    const char* section;
  };
  for (const Kind& kind : {Kind{StoreHelper::kVip, PayId::FirstVipBag, "VIP"},
                           {StoreHelper::kMedal, PayId::FirstMedalBag, "Fruition"},
                           {StoreHelper::kProp, PayId::FirstPropBag, "Prop"}}) {
    for (int bag = 0; bag < StoreHelper::countOf(kind.bags); ++bag) {
      SCOPED_TRACE(kind.section + std::to_string(bag));
      std::string counts = "PrizeCount" + std::to_string(bag);
      if (kind.bags == StoreHelper::kProp) counts += "_" + std::to_string(store->getPropLevel(bag));
      std::vector<int32_t> goods = file.readSplitInt("PrizeType" + std::to_string(bag), kind.section);
      std::vector<int32_t> expected = file.readSplitInt(counts, kind.section);
      std::vector<int64_t> before;
      for (int type : goods) before.push_back(owned(type));
      const SeaPrizes& shown = store->getBagInfo(kind.bags, bag).prizes;
      ASSERT_EQ(shown.size(), goods.size());
      EXPECT_TRUE(store->getCanBuyByTime(kind.bags, bag));
      buy(kind.payId + bag, isGold(shown[0].type) ? shown[0].count : 0);
      EXPECT_FALSE(store->getCanBuyByTime(kind.bags, bag));
      for (size_t i = 0; i < goods.size(); ++i) {
        EXPECT_EQ(owned(goods[i]) - before[i], expected[i]) << "of thing " << goods[i];
        EXPECT_EQ(shown[i].count, expected[i]);
      }
    }
  }
}

TEST_F(LonePlayer, GetsWhatIsSoldForTheFirstWeekAndForTheBoard) {
  at("2026-3-2 10:00:00");
  NewPlayerActiveHelper* week = NewPlayerActiveHelper::share();
  GoldenFisheryHelper* board = GoldenFisheryHelper::share();
  auto balls = [week] {
    std::vector<int> all;
    for (int task = 0; task < NewPlayerActiveHelper::kTasksADay; ++task)
      all.push_back(week->getNewPlayerInfo(task)->iPrizeNum);
    return all;
  };
  engine::Random::seed(1);
  buy(PayId::NewPlayerDay, 0);
  EXPECT_EQ(week->getNewPlayerInfo(3)->cbStatus, kTaskClaimed);
  std::vector<int> before = balls();
  buy(PayId::NewPlayerBalls, 0);
  EXPECT_NE(balls(), before);

  EXPECT_FALSE(board->getCanUseDouble() || board->getCanUsePrecise());
  buy(PayId::DoubleDice, 0);
  EXPECT_TRUE(board->getCanUseDouble());
  buy(PayId::PreciseDice, 0);
  EXPECT_TRUE(board->getCanUsePrecise());
}

TEST_F(LonePlayer, FindsBagsAnewWithEachPeriod) {
  StoreHelper* store = StoreHelper::share();
  EXPECT_FALSE(store->Initialize(StoreHelper::kVip)) << "nothing begins before the time is known";
  at("2026-3-2 10:00:00");  // a Monday
  EXPECT_TRUE(store->Initialize(StoreHelper::kVip));
  store->BuyBagById(StoreHelper::kVip, 2);
  at("2026-3-8 23:59:00");
  EXPECT_FALSE(store->Initialize(StoreHelper::kVip));
  EXPECT_EQ(store->getStoreCountDown(StoreHelper::kVip), 60);
  at("2026-3-9 0:00:00");
  EXPECT_TRUE(store->Initialize(StoreHelper::kVip));
  EXPECT_TRUE(store->getCanBuyByTime(StoreHelper::kVip, 2));

  EXPECT_EQ(store->getUpdateBagCount(), 1);
  store->BuyBagById(StoreHelper::kGold, 0);
  EXPECT_EQ(store->getUpdateBagCount(), 2);
  store->InitializeLimitStore();
  store->BuyBagById(StoreHelper::kGold, 0);
  EXPECT_EQ(store->getUpdateBagCount(), 2) << "only the last one brings out another";
  at("2026-3-11 1:00:00");
  store->InitializeLimitStore();
  EXPECT_TRUE(store->getCanBuyByTime(StoreHelper::kGold, 0));
}

TEST_F(LonePlayer, TakesAFreeBagOnceInItsHours) {
  HeardBag bag;
  at("2026-3-3 9:59:00");
  ask(FreeBagRequest{StoreHelper::kDayBag});
  EXPECT_TRUE(bag.prizes.empty());
  at("2026-3-3 10:00:00");
  EXPECT_TRUE(StoreHelper::share()->getIsShowLimitHint());
  GoldenFisheryHelper* board = GoldenFisheryHelper::share();
  board->subVIT(board->getNowVIT());
  ask(FreeBagRequest{StoreHelper::kDayBag});
  ASSERT_GE(bag.prizes.size(), 2u);
  EXPECT_EQ(board->getNowVIT(), bag.prizes.back().count) << "the bag's energy comes once";
  EXPECT_FALSE(StoreHelper::share()->getIsShowLimitHint());
  for (const char* again : {"2026-3-3 11:00:00", "2026-3-3 12:00:00"}) {
    at(again);
    ask(FreeBagRequest{StoreHelper::kDayBag});
    EXPECT_TRUE(bag.prizes.empty()) << again;
  }
  at("2026-3-4 11:00:00");
  board->addVIT(board->getMaxVIT());
  ask(FreeBagRequest{StoreHelper::kDayBag});
  ASSERT_FALSE(bag.prizes.empty());
  EXPECT_NE(bag.prizes.back().type, kDicePrize) << "a full board takes no energy";
}

TEST_F(LonePlayer, IsStillAVipAfterTheNextStart) {
  earlier([] {
    VipLevelHelper::countMoney(VipLevels::moneyOf(4));
    FishSpace::FishesManageServer::share(true)->UpdateServerScore(100, true);
  });
  EXPECT_EQ(VipLevelHelper::share()->getVipLevel(), 4);
  FishSpace::FishesManageServer::share(true)->UpdateServerScore(100, true);
  EXPECT_EQ(VipLevelHelper::share()->getVipLevel(), 4);
}

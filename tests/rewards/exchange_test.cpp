#include "progression/LonePlayer.h"
#include "rewards/exchange/ExchangeHelper.h"

namespace {

ExchangeHelper* exchange() {
  return ExchangeHelper::share();
}

void own(int points, int money) {
  exchange()->addRScore(points - exchange()->getRScore());
  exchange()->addPayMoney(money - exchange()->getPayMoney());
}

}  // namespace

TEST_F(LonePlayer, CatchesFishWithPointsLessEasilyTheMorePointsHeHas) {
  struct Case {
    int points, money, gain;
    float rate;
  };
  for (const Case& one : std::initializer_list<Case>{{1400, 0, 10, 1},
                                                     {2000, 0, 50, 0},
                                                     {3000, 59, 1, 0},
                                                     {3000, 59, 0, 1},
                                                     {4000, 100, 100, 1},
                                                     {4000, 70, 100, 0.18f},
                                                     {12000, 300, 10, 1}}) {
    own(one.points, one.money);
    EXPECT_NEAR(exchange()->getRate(one.gain), one.rate, 0.001f) << one.points << ' ' << one.money;
  }
}

TEST_F(LonePlayer, HasPaidForHisLuckWithGemsFromTheFirstRunOn) {
  earlier([] { exchange()->addPayMoney(68); });
  EXPECT_EQ(exchange()->getPayMoney(), 68);
}

TEST_F(LonePlayer, FiresBulletsForPointsPartByPart) {
  save("ExchangeTaskInfo.dat", R"({"iTaskID":8,"iBulletCount":0,"bIsOpenTask":true})");
  exchange()->addBullet(450);  // far more than this part asks for
  EXPECT_EQ(exchange()->getRScore(), 50);
  EXPECT_TRUE(exchange()->getIsOpenTask());
  exchange()->addBullet(70);
  EXPECT_EQ(exchange()->getRScore(), 150);
  EXPECT_FALSE(exchange()->getIsOpenTask());
  exchange()->addBullet(300);
  EXPECT_EQ(exchange()->getRScore(), 150);
}

TEST_F(LonePlayer, GetsAPrizeOnlyForEnoughPoints) {
  own(9000, 100);
  EXPECT_TRUE(exchange()->exchangeScore(5));
  EXPECT_EQ(exchange()->getRScore(), 0);
  EXPECT_EQ(exchange()->getPayMoney(), 0);
  EXPECT_FALSE(exchange()->exchangeScore(0));
  EXPECT_FALSE(exchange()->exchangeScore(6));
  EXPECT_EQ(exchange()->records().size(), 1u);
}

TEST_F(LonePlayer, OrdersPrizesByPhone) {
  struct Case {
    int type;
    bool known;
  };
  for (Case one :
       {Case{-1, false}, {0, true}, {6, true}, {7, true}, {8, false}, {9, false}, {31, true}, {32, false}}) {
    EXPECT_EQ(exchange()->exchange(one.type, "5550100"), one.known) << one.type;
  }
  ASSERT_EQ(exchange()->records().size(), 4u);
  EXPECT_EQ(exchange()->records()[2].iType, 0);  // type 7 is ordered as type 0
  EXPECT_TRUE(exchange()->isNoSend());

  // The service confirms an order that costs points, twice, and one that nobody has made.
  own(5000, 0);
  std::string order = exchange()->records()[0].strNum;
  for (const std::string& answer :
       {R"({"success":"Y","money":40,"orderid":")" + order + "\"}",
        R"({"success":"Y","money":40,"orderid":")" + order + "\"}",
        std::string(R"({"success":"Y","orderid":"NONE"})"), std::string(R"(["Y"])"), std::string("{")}) {
    exchange()->CallBackAsyncHttpRes(answer, "", 0, 0);
  }
  EXPECT_EQ(exchange()->getRScore(), 2000);
  EXPECT_EQ(exchange()->getPayMoney(), 40);

  // The oldest open order is cancelled first.
  exchange()->cancelOrder();
  EXPECT_EQ(exchange()->records()[1].iType, 0);
  exchange()->cancelOrder();
  exchange()->cancelOrder();
  EXPECT_FALSE(exchange()->isNoSend());
  ASSERT_EQ(exchange()->records().size(), 1u);

  // The prize of a match rank costs no points.
  exchange()->exchange(6, "5550100");
  exchange()->CallBackAsyncHttpRes(R"({"success":"Y","orderid":")" + exchange()->records()[1].strNum + "\"}",
                                   "", 0, 0);
  EXPECT_FALSE(exchange()->isNoSend());
  EXPECT_EQ(exchange()->getRScore(), 2000);
  EXPECT_EQ(exchange()->getPayMoney(), 40);
}

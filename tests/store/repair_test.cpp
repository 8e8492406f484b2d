// Orders that were paid while the game couldn't hear of it: the payment service knows them.
#include <thread>

#include "core/Notices.h"
#include "core/config/Settings.h"
#include "engine/base/Scheduler.h"
#include "engine/web/HttpClient.h"
#include "progression/LonePlayer.h"
#include "progression/bag/GemHelper.h"
#include "progression/vip/VipLevelHelper.h"
#include "store/IDFAHelper.h"
#include "store/ReissueOrderHelper.h"
#include "support/WebServer.h"

TEST_F(LonePlayer, GetsGemsThatWerePaidWhileTheGameWasAway) {
  // The edition that asks, and a service that has seen two of the orders paid.
  save("Channel.json", "{\"channel\": 811}");
  WebServer service([](const WebServer::Request&) { return WebServer::answer(200, "B,,nobody's,A,"); });
  Settings::set("web.overseasRepairBase", service.address());
  IDFAHelper* ledger = IDFAHelper::share();
  ReissueOrderHelper::share();
  ledger->AddPayRecord("A", "", 60, 5);
  ledger->moneyPaid("5,A,60");
  ledger->AddPayRecord("A", "", 680, 5);  // that number again; quick pay never doubles
  ledger->AddPayRecord("B", "", 680, 1);
  ledger->AddPayRecord("", "", 60, 0);
  ledger->AddPayRecord("C&D", "", 250, 0);
  notice::BackGame.post();
  for (int second = 0; second < 60; ++second) {
    engine::stepTime(1);
    for (int i = 0; i < 5000 && engine::HttpClient::pending() > 0; ++i) {
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
      engine::HttpClient::deliver();
    }
  }
  EXPECT_EQ(GemHelper::share()->getCount(), 60 + 680 + 2 * 680);
  EXPECT_EQ(VipLevelHelper::share()->getPayMoney(), 6 + 2 * 68);
  auto asked = service.requests();
  ASSERT_EQ(asked.size(), 5u) << "it asks a few times, not for ever";
  EXPECT_TRUE(asked[0].path().ends_with("?orderid=C%26D,B,A,")) << asked[0].path();
  EXPECT_TRUE(asked[1].path().ends_with("?orderid=C%26D,"));
}

TEST_F(LonePlayer, KeepsOpenOrdersLongerThanGrantedOnes) {
  IDFAHelper* ledger = IDFAHelper::share();
  ledger->AddPayRecord("paid, perhaps", "", 60, 0);
  for (int i = 0; i < 300; ++i) {
    std::string order = std::to_string(i);
    ledger->AddPayRecord(order, "qx001", 0, 0);
    ledger->SetPayRecord(order);
  }
  EXPECT_EQ(ledger->records().size(), 200u);
  EXPECT_TRUE(ledger->isKnown("paid, perhaps"));
  EXPECT_TRUE(ledger->isKnown("299"));
  EXPECT_FALSE(ledger->isKnown("1"));
}

// Earlier versions took an order for paid when another one had its number, or when both had none.
TEST_F(LonePlayer, GetsWhatAnEarlierVersionStillOwes) {
  save("IDFA_1.dat", R"({"paidOrders":[{"i":""},{"i":"7"}],"m_vecPayRecord":[
           {"strPayOrderNum":"","iState":1,"iGemCount":680}, {"strPayOrderNum":"7","iState":1,"iGemCount":680},
           {"strPayOrderNum":"7","iState":0,"iGemCount":250}]})");
  IDFAHelper* ledger = IDFAHelper::share();
  EXPECT_FALSE(ledger->moneyPaid("0,7,680"));
  EXPECT_TRUE(ledger->moneyPaid("0,7,250"));
  EXPECT_FALSE(ledger->moneyPaid("0,7,250"));
  EXPECT_FALSE(ledger->moneyPaid("0,,680"));
  ledger->AddPayRecord("", "", 680, 0);
  EXPECT_TRUE(ledger->moneyPaid("0,,680"));
  EXPECT_EQ(GemHelper::share()->getCount(), 250 + 680);
}

// It names orders by their numbers alone, and some phones give those a second time.
TEST_F(LonePlayer, GetsNothingFromTheServiceForAnOlderOrderOfTheSameNumber) {
  constexpr int kRepairRequest = 6;
  IDFAHelper* ledger = IDFAHelper::share();
  ledger->AddPayRecord("7", "", 5880, 0);
  ledger->AddPayRecord("7", "", 60, 0);
  ledger->moneyPaid("0,7,60");
  ledger->CallBackAsyncHttpRes("7,", "", kRepairRequest, 0);
  EXPECT_EQ(GemHelper::share()->getCount(), 60);
}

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
  // An edition that asks the payment service, which has seen two of the orders paid.
  save("Channel.json", "{\"channel\": 811}");
  WebServer service([](const WebServer::Request&) { return WebServer::answer(200, "B,,nobody's,A,"); });
  Settings::set("web.overseasRepairBase", service.address());
  IDFAHelper* ledger = IDFAHelper::share();
  ReissueOrderHelper::share();
  ledger->AddPayRecord("A", "", 680, 5);  // quick pay never doubles
  ledger->AddPayRecord("B", "", 680, 1);
  ledger->AddPayRecord("C&D", "", 250, 0);
  notice::BackGame.post();
  for (int second = 0; second < 60; ++second) {
    engine::stepTime(1);
    for (int i = 0; i < 5000 && engine::HttpClient::pending() > 0; ++i) {
      std::this_thread::sleep_for(std::chrono::milliseconds(1));
      engine::HttpClient::deliver();
    }
  }
  EXPECT_EQ(GemHelper::share()->getCount(), 680 + 2 * 680);
  EXPECT_EQ(VipLevelHelper::share()->getPayMoney(), 2 * 68);
  auto asked = service.requests();
  ASSERT_EQ(asked.size(), 5u) << "the game asks a few times, not for ever";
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

// Earlier versions let several orders have one number, or none.
TEST_F(LonePlayer, GetsWhatAnEarlierVersionStillOwesOnce) {
  save("IDFA_1.dat", R"({"paidOrders":[{"i":""},{"i":"7"}],"m_vecPayRecord":[
           {"strPayOrderNum":"","iState":1,"iGemCount":680}, {"strPayOrderNum":"","iState":2,"iGemCount":120},
           {"strPayOrderNum":"7","iState":1,"iGemCount":680}, {"strPayOrderNum":"7","iState":0,"iGemCount":250},
           {"strPayOrderNum":"8","iState":0,"iGemCount":5880}, {"strPayOrderNum":"8","iState":1,"iGemCount":60}]})");
  constexpr int kRepairRequest = 6;
  for (int i = 0; i < 2; ++i) {
    for (const char* answer : {"0,7,250", "0,7,680", "0,8,60", "0,,120", "0,,680", ""})
      IDFAHelper::share()->moneyPaid(answer);
    IDFAHelper::share()->CallBackAsyncHttpRes("7,8,,", "", kRepairRequest, 0);
  }
  EXPECT_EQ(GemHelper::share()->getCount(), 250);
}

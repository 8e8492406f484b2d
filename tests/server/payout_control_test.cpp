#include <gtest/gtest.h>

#include "engine/base/Text.h"
#include "server/Notices.h"
#include "server/payout/FishControlHelper.h"
#include "server/player/UserClassHelper.h"
#include "support/Listener.h"
#include "support/NewDevice.h"

namespace {

// Every class of players has the rate 0.9, 1.1 while it is helped, and 0.88 while it waits for help.
std::string config(const std::string& more = "") {
  std::string text;
  for (int type = 0; type <= 8; ++type) {
    text += engine::format("[%d]\nSysRate=10\nAddControlRate=20\nSubControlRate=2\n", type) + more;
  }
  return text +
         "[Accident]\nSysRate=50\nAddControlRate=10\nSubControlRate=5\nNormalRate=5\n"
         "[NEW_CONFIG]\nStopControl=50\nAccidentScore=1000000\n";
}

constexpr const char* kDaily =
    "Count=2\nOpenMinGold=100\nOpenMaxGold=101\nCloseMinGold=400\nCloseMaxGold=401\n";

}  // namespace

TEST(PayoutControl, HelpsFromPointToPoint) {
  NewDevice device;
  device.put("FishControl.ini", config(kDaily));
  device.knowTheTime();
  FishControlHelper* control = FishControlHelper::share();
  control->init(nullptr);
  const struct {
    int gold;
    float rate;
    const char* why;
  } kSteps[] = {
      {101, 0.88f, "the first point waits"},
      {100, 1.1f, "it opens"},
      {399, 1.1f, "and helps"},
      {400, 0.9f, "until it is used up"},
      {399, 0.88f, "the second waits"},
      {50, 1.1f, "and opens"},
      {1000, 0.9f, "and is used up"},
      {201, 0.88f, "the last one waits"},
      {200, 0.85f, "and only passes on: a new player without points"},
  };
  for (const auto& step : kSteps) EXPECT_FLOAT_EQ(control->getRate(step.gold), step.rate) << step.why;

  control->init(nullptr);
  EXPECT_FLOAT_EQ(control->getRate(0), 0.85f) << "points are drawn once a day";
  engine::Clock::advance(24 * 3600);
  control->init(nullptr);
  EXPECT_FLOAT_EQ(control->getRate(0), 1.1f);
}

TEST(PayoutControl, APurchaseComesBackAsLuck) {
  NewDevice device;
  device.put("FishControl.ini",
             config("Count=3\nPayGive=30\nOneGiveRate=50\nOpenMinRate=60\nOpenMaxRate=95\n"));
  FishControlHelper* control = FishControlHelper::share();
  Listener listener(notice::GetNewSkill);
  UserClassHelper::share()->payMoney(6);
  constexpr int64_t kGold = 30000000;
  control->payFinish(6, kGold);

  // The three points together give back twice 30 % of the 6 x 10,000 gold that the payment is worth. Each
  // begins below 95 % of the player's gold.
  int64_t given = 0;
  int points = 0;
  for (int64_t gold = kGold; gold > 0 && points < 3; gold -= 1000) {
    if (control->getRate(gold) < 1) continue;
    ++points;
    EXPECT_LT(gold, kGold * 95 / 100);
    int64_t end = gold;
    while (control->getRate(end) > 1) end += 10;
    given += end - gold;
  }
  EXPECT_EQ(points, 3);
  EXPECT_NEAR(given, 36000, 3 * 1100);
  EXPECT_EQ(listener.heard, 3);
  control->load();
  EXPECT_TRUE(control->getIsNewSkill()) << "the new skill outlasts the end of the game";
}

TEST(PayoutControl, TakesABitFromWhoIsFarTooRich) {
  NewDevice device;
  device.put("FishControl.ini", config());
  FishControlHelper* control = FishControlHelper::share();
  constexpr int64_t kGold = 50000000000;  // more than 32 bits hold
  const struct {
    int64_t gold;
    float rate;
    const char* why;
  } kSteps[] = {
      {1000000, 0.85f, "not yet"},           {kGold, 0.45f, "far too rich"},
      {kGold / 2, 0.6f, "half is enough"},   {kGold * 8 / 10, 0.5f, "help ends"},
      {kGold * 3 / 10, 0.6f, "a second"},    {kGold * 6 / 10, 0.5f, "help ends"},
      {kGold / 10, 0.6f, "a third"},         {kGold * 4 / 10, 0.5f, "help ends"},
      {kGold * 6 / 100, 0.45f, "one more,"}, {kGold * 5 / 100, 0.85f, "which only ends it"},
      {kGold, 0.85f, "once a day"},
  };
  for (const auto& step : kSteps) EXPECT_FLOAT_EQ(control->getRate(step.gold), step.rate) << step.why;
}

TEST(PayoutControl, KeepsItsPointsAndSurvivesADamagedFile) {
  NewDevice device;
  device.put("FishControl.ini", config(kDaily));
  device.knowTheTime();
  FishControlHelper* control = FishControlHelper::share();
  control->init(nullptr);
  control->getRate(100);
  engine::Files::flush();
  std::string kept = engine::Files::read(device.folder() + "FishControlHelper_2.dat");
  EXPECT_NE(kept.find(R"("bOpen":true)"), std::string::npos) << kept;

  for (const std::string& damaged :
       {kept.substr(0, kept.size() / 2), std::string("[1]"), std::string("\0\1", 2),
        std::string(R"({"ControlPoint":[{"iOpenScore":"x"},5,null],"m_strDay":7})")}) {
    device.put("FishControlHelper_2.dat", damaged);
    control->load();
    EXPECT_GT(control->getRate(1000), 0.8f) << damaged;  // the configuration was read all the same
  }
}

TEST(PayoutControl, NothingToDrawFromIsNoFault) {
  NewDevice device;
  device.put("FishControl.ini", config("Count=2\n"));
  device.knowTheTime();
  FishControlHelper::share()->init(nullptr);
  FishControlHelper::share()->payFinish(6, 1000);
  EXPECT_GT(FishControlHelper::share()->getRate(1000), 0);
}

// A rule may be right, and yet nothing calls it. So these tests play the whole game, and look at what that
// costs and brings: in the player's purse, in his bag, and wherever else something is counted.

#include "Playing.h"

#include "activities/ballmatch/ActivityWorldCupHelper.h"
#include "core/CGlobalUnits.h"
#include "engine/base/Clock.h"
#include "server/Talk.h"
#include "server/specialrooms/MatchHelper.h"

namespace {

constexpr const char* kToLobby =
    "click Button_Start\nwait 5\nkey back\nwait 1.5\nclick Btn_FreeGold_Close\nwait 1";

// Script lines that tap one place, some six times a second unless `pause` is longer.
std::string tapsAt(const std::string& place, int count, const std::string& pause = "0.05") {
  std::string lines;
  for (; count > 0; --count) lines += "tap " + place + "\nwait " + pause + "\n";
  return lines;
}

}  // namespace

TEST_F(Playing, ShotsSkillsAndBombsAreUsedUp) {
  play([] {
    act("give vip 9\nroom 1\nwait 3");
    EXPECT_EQ(belongings()["gold"], 500000) << "a VIP of this level begins each day with that much";

    Belongings shot = changedBy("tap 700 300\nwait 3");
    EXPECT_EQ(shot["gold"], shot["gold towards a title"] - 100) << "what the net has caught, less the shot";
    EXPECT_EQ(shot["tomorrow's purse"], 20);

    act("give prop 4 2\ngive prop 57 1\nclick 501\nwait 1");
    Belongings bomb = changedBy("click 502\nwait 3");
    EXPECT_EQ(bomb["bomb 1"], -1);
    EXPECT_GT(bomb["gold"], 0);
    EXPECT_GT(bomb["medal tasks for fish"], 0);
    EXPECT_GT(bomb["fish towards a title"], 0);
    act("click 501\nwait 1");
    Belongings sweep = changedBy("click 506\nwait 20");
    EXPECT_EQ(sweep["submarine 1"], -1);
    EXPECT_GT(sweep["gold"], 0);
    EXPECT_GT(sweep["ticket"], 0) << "dear fish drop tickets";

    EXPECT_EQ(changedBy("tap 638 106"), (Belongings{{"freeze", -1}, {"medal tasks", 1}}));
    EXPECT_EQ(changedBy("tap 498 106"), (Belongings{{"lock", -1}}));
    EXPECT_EQ(changedBy("tap 568 106"), (Belongings{{"frenzy", -1}, {"first week's tasks", 1}}));
    act("release\nwait 20\nclick 501\nwait 1");
    EXPECT_EQ(changedBy("click 502\nkey back\nwait 3")["bomb 1"], 0)
        << "a bomb that hasn't gone off is still in the bag";
  });
}

TEST_F(Playing, AGreatWinBringsATitle) {
  play([] {
    act("give gold 50000000\nroom 5\nseed 4\nwait 5\ntap 271 24\nwait 1\ngive fish 14\nwait 3");
    Belongings win = changedBy("give catch 14");
    EXPECT_GT(win["gold"], 10000000);
    EXPECT_EQ(win["titles"], 1);
  });
}

TEST_F(Playing, WhatIsBoughtIsPaidAndKept) {
  play([] {
    act(kToLobby);
    // A first purchase of gems is doubled.
    EXPECT_EQ(changedBy("open StoreDialog 5\nwait 1\nclick Btn_Buy_3\nwait 1\nclick Btn_Take\nwait 3"),
              (Belongings{{"gems", 1360}, {"VIP level", 2}, {"cannon 1", 1}}));
    EXPECT_EQ(changedBy("click Btn_0\nwait 1\nclick Btn_Buy_3\nwait 3"),
              (Belongings{{"gems", -120}, {"gold", 126000}, {"medal tasks", 1}}));
    // How much a pack holds is drawn anew each day.
    EXPECT_EQ(changedBy("seed 8\nclick Btn_4\nwait 1\nclick Btn_Buy_0\nwait 1\nclick Btn_Buy\nwait 3"),
              (Belongings{{"gems", -250}, {"lock", 30}, {"freeze", 30}, {"frenzy", 30}}));
    EXPECT_EQ(changedBy("key back\nwait 1\nopen GunStoreDialog\nwait 2\nclick Btn_Buy_0\nwait 3"),
              (Belongings{{"gems", -300}, {"cannon 15", 1}}));
  });
}

TEST_F(Playing, WhoTapsOnAtOnePlaceBuysNothingThatHeDidNotAskFor) {
  play([] {
    act("give gold 55000\ngive gems 5000\nopen MiniGame 4\nwait 1\nclick Button_ratio\nwait 0.5\n"
        "click Button_ratio1\nwait 0.5");
    EXPECT_EQ(changedBy(tapsAt("342 68", 70))["gems"], 0) << "the store opens over the fruit ring's bets";
    act("give skill 3 5\nroom 1\nwait 3\nopen GetSeaPrizeLayer 4 500\nwait 1");
    EXPECT_EQ(changedBy(tapsAt("568 106", 4))["frenzy"], 0) << "the frenzy button lies under \"Collect\"";
    act("wait 1\nopen GetSeaPrizeLayer 4 500\nwait 1\ntap 568 600\nwait 4.5");
    EXPECT_EQ(changedBy("tap 500 106\nwait 0.5")["lock"], 0) << "the prize has just collected itself";
    act("wait 1\nopen GetSeaPrizeLayer 4 500\nwait 1\ntap 568 106\nwait 0.1");
    EXPECT_EQ(changedBy("press 568 106\nwait 0.6\nrelease\nwait 0.5")["frenzy"], 0) << "a slow second tap";
    act("wait 1\nopen GetSeaPrizeLayer 4 500\nwait 4.8\ntap 300 500\nwait 0.2");
    EXPECT_EQ(changedBy(tapsAt("300 500", 8, "0.1"))["tomorrow's purse"], 8 * 30)
        << "the cannon takes every touch";
    act("give broke\nwait 1");
    EXPECT_EQ(changedBy(tapsAt("568 200", 30))["gems"], 0) << "the room offers gold";
    act("click Btn_Close\nwait 1\nopen StoreDialog 1\nwait 1");
    EXPECT_EQ(changedBy(tapsAt("751 95", 18))["gems"], -180)
        << "only one pack is sold, though another one moves there";
    act("click Btn_0\nwait 1");
    EXPECT_EQ(changedBy(tapsAt("751 231", 2, "0.4"))["gems"], -120) << "a slow double tap";
  });
}

TEST_F(Playing, TheFirstPackIsSoldOnceAndAMissedDayIsSignedForGems) {
  play([] {
    act("give gems 250");
    act(kToLobby);
    Belongings pack = changedBy(
        "open FirstPayDialog\nwait 1\nclick FirstPayDialog_BtnPay2\nwait 1\nclick Btn_Take\nwait 4");
    EXPECT_EQ(pack["gold"], 180000);
    EXPECT_EQ(pack["drill 3"], 1);
    EXPECT_EQ(pack["first pack"], 1);
    act("open FreeGoldDialog\nwait 1\nclick Btn_DailyLandLayer_DailySign\nwait 1\nclick Btn_Get\nwait 2\n"
        "click Btn_HolidayActiveLayer_GetSeaPrize\nwait 3\nclick Btn_DailyLandLayer_RetroActive\nwait 1");
    EXPECT_EQ(changedBy("click Btn_RetroActive_0\nwait 4"),
              (Belongings{{"gems", -250}, {"gold", 270000 + 2000}, {"days signed", 1}, {"medal tasks", 1}}));
  });
}

TEST_F(Playing, OneGiftCodeComesAfterTheOther) {
  play([] {
    act(kToLobby);
    act("open FreeGoldDialog\nwait 1\nclick Btn_FreeGold_Exchange\nwait 1");
    for (std::string code : {"CORAL5", "PEARL7"}) {
      act("click TextField\ntype " + code + "\nwait 0.5");
      EXPECT_EQ(changedBy("click Btn_Receive\nwait 3\nkey back\nwait 1"), (Belongings{{"gold", 10000}}))
          << code;
    }
  });
}

TEST_F(Playing, TheRaffleTakesAStakeThatIsLost) {
  play([] {
    act("give gold 98000\ngive tickets 40\nopen RaffleDialog\nwait 1");
    int lost = 0;
    engine::Clock::advance(2 * 24 * 3600);  // to a day whose tasks ask for the raffle
    for (int plays = 0; plays < 10; ++plays) {
      int64_t stake = belongings()["gold"] / 2;
      Belongings play = changedBy("click Btn_Start\nwait 10");
      int64_t gold = play["gold"];
      EXPECT_TRUE(gold == stake || gold == stake / 2 || gold == 0 || gold == -stake)
          << gold << " of " << stake;
      EXPECT_EQ(play["lock"], gold == 0) << "a skill pack comes instead of gold";
      EXPECT_EQ(play["ticket"], -5);
      EXPECT_EQ(play["first week's tasks"], plays == 0);
      EXPECT_EQ(play["medal tasks"], plays == 0);
      lost += gold < 0;
    }
    EXPECT_GT(lost, 0);
  });
}

TEST_F(Playing, AWonMatchPaysAndBringsFeats) {
  play([] {
    engine::Clock::advance(3 * 24 * 3600);  // to a day whose tasks ask for a match
    act("give gold 18000");
    act(kToLobby);
    EXPECT_EQ(
        changedBy("click Btn_Match\nwait 4\nclick Btn_Room1\nwait 2\nclick Btn_Enroll\nwait 10"),
        (Belongings{
            {"gold", -2000}, {"matches towards a title", 1}, {"medal tasks", 1}, {"first week's tasks", 1}}));
    MatchHelper::share()->addScore(g_GlobalUnits.chair, 1000000);
    MatchHelper::share()->setTime(1);
    EXPECT_EQ(changedBy("wait 5"), (Belongings{{"gold", 5400}, {"feats", 30}, {"medal tasks", 1}}));
  });
}

TEST_F(Playing, BossesCostAStakeAndPayInPrestige) {
  play([] {
    act("give gold 98000\nroom 1\nwait 2\ntap 1091 325\nwait 1\nclick 84\nwait 5");
    EXPECT_EQ(changedBy("click Btn_Shoot"), (Belongings{{"gold", -100}}));
    Belongings fight = changedBy("seed 3\nwait 10\nclick Btn_AutoShoot\nwait 70");
    EXPECT_EQ(fight["bosses beaten"], 1);
    EXPECT_EQ(fight["prestige"], 57);
    act("give prestige 43");
    EXPECT_EQ(changedBy("click Btn_BossUIGame_Prestige\nwait 1\nclick Btn_ShopCell_0\nwait 5"),
              (Belongings{{"prestige", -100}, {"gold", 1000}, {"boss's stock", -1}}));

    act("wait 10\nclick Btn_Close\nwait 1\nclick Btn_BossUIGame_Exit\nwait 5");
    engine::Clock::advance(24 * 3600);
    EXPECT_EQ(changedBy("tap 1091 325\nwait 1\nclick 84\nwait 5"),
              (Belongings{{"bosses beaten", -1}, {"boss's stock", 1}}))
        << "bosses and stock are back on the next day";
  });
}

TEST_F(Playing, AYachtIsBuiltOfItsPartsSoldAndSentToSea) {
  play([] {
    act("open YachtMain\nwait 1\nclick Btn_MyYacht\nwait 1\ngive yachtparts 10\nclick Btn_Compose\nwait 3");
    EXPECT_EQ(changedBy("click Btn_Compose\nwait 3"),
              (Belongings{{"yacht 1", 1}, {"yacht part 1", -5}, {"yacht part 2", -3}, {"yacht part 3", -2}}));
    EXPECT_EQ(changedBy("click Btn_Sale\nwait 1\ntap 318 420\nwait 1\nclick Btn_Add\nclick Btn_Sure\nwait 1"),
              (Belongings{{"yacht 1", -2}, {"gold", 2000}}));
    act("click Btn_HolidayActiveLayer_GetSeaPrize\nwait 1\nkey back\nwait 1\nkey back\nwait 1");
    EXPECT_EQ(changedBy("click Btn_Start1\nwait 1\nclick Btn_GoSea\nwait 1"),
              (Belongings{{"rod 1", -1}, {"first week's tasks", 1}}));
    act("give prop 23 1\nclick Btn_Start1\nwait 1");
    EXPECT_EQ(changedBy("click Btn_Sure\nwait 1"), (Belongings{{"hourglass", -1}}));
    EXPECT_EQ(changedBy("click Btn_Start1\nwait 1")["gold"], 2000);
  });
}

TEST_F(Playing, HalfAMonthOfDaysIsPaidOnce) {
  play([] {
    act("click Button_Start\nwait 5\nkey back\nwait 2");
    for (int day = 0; day < 15; ++day) {
      if (day > 0) {
        engine::Clock::advance(24 * 3600);
        act("click Btn_FreeGold_Close\nwait 1\nopen FreeGoldDialog\nwait 1");
      }
      EXPECT_EQ(changedBy("click Btn_DailyLandLayer_DailySign\nwait 1\nclick Btn_Get\nwait 2")["medal tasks"],
                1);
      act("click Btn_HolidayActiveLayer_GetSeaPrize\nwait 3");
    }
    act("give vip 3");
    EXPECT_EQ(changedBy("click Btn_Month_0\nwait 1\nclick Public_BtnGet\nwait 2"),
              (Belongings{{"gold", 50000}, {"hourglass", 6}, {"medal tasks", 1}}));
    act("click Btn_HolidayActiveLayer_GetSeaPrize\nwait 3\nclick Btn_Month_0\nwait 1\nabsent TotalSignLayer");
  });
}

TEST_F(Playing, ShotsAndFishCountForEventsToo) {
  play([] {
    act("give event 4\ngive event 5\ngive event 7\ngive event 12\ngive event 14\ngive event 22\ngive gold "
        "98000\nroom 1\nwait 3");
    EXPECT_EQ(changedBy("give spent 1500000"), (Belongings{{"shots pay", 1500000},
                                                           {"red envelopes", 1},
                                                           {"stars", 7},
                                                           {"shots for a wish", 150},
                                                           {"tomorrow's purse", 12420}}));
    struct {
      const char* fish;
      const char* counts;
    } catches[] = {{"6", "bosses towards a title"},
                   {"8", "firecrackers"},
                   {"9", "footballs"},
                   {"14", "overlord's fish"},
                   {"18", "exchange points"}};
    for (const auto& [fish, counts] : catches) {
      act(std::string("give fish ") + fish + "\nwait 4");
      EXPECT_EQ(changedBy(std::string("give catch ") + fish)[counts], 1) << counts;
    }
    ask(FootballRequest{});  // or the next start would kick the ball, since the event is over by then

    std::string bosses;
    for (int i = 0; i < 8; ++i) bosses += "give fish 6\nwait 4\ngive catch 6\n";
    Belongings found = changedBy(bosses);
    EXPECT_GT(found["yacht part 1"] + found["yacht part 2"] + found["rod 1"] + found["rod 2"], 0);
  });
}

#include <filesystem>

#include "activities/crazywheel/ActivityCrazyPanHelper.h"
#include "activities/exchange/PayAwardHelper.h"
#include "core/CGlobalUnits.h"
#include "progression/LonePlayer.h"
#include "progression/bag/GemHelper.h"
#include "progression/bag/SkillPropHelper.h"
#include "progression/freegold/adverts/AdvertisingHelper.h"
#include "progression/freegold/purse/MorrowPurseHelper.h"
#include "progression/freegold/relief/FirstAidHelper.h"
#include "progression/freegold/timedbags/TimeBagHelper.h"
#include "progression/giftcodes/GiftHelper.h"
#include "progression/medals/MedalLevelHelper.h"
#include "progression/newplayer/NewPlayTaskHelper.h"
#include "progression/newplayer/NewPlayerActiveHelper.h"
#include "progression/oxtaps/ReturnPointHelper.h"
#include "progression/profile/UserInfoHelper.h"
#include "progression/ranks/FeatHelper.h"
#include "progression/signin/DailyLandHelper.h"
#include "progression/tasks/EveryDayTaskHelper.h"
#include "progression/tasks/ThroughTaskHelper.h"
#include "progression/titles/HonorHelper.h"
#include "progression/vip/CannonWardrobe.h"
#include "progression/vip/VipLevelHelper.h"
#include "progression/wishdragon/WishDragonHelper.h"

namespace {

// Touches everything that is kept in a file.
void playADay() {
  g_GlobalUnits.chair = 0;
  CannonWardrobe::share()->GetInitCannonLevel();
  VipLevelHelper::share()->AddBossScore(1);
  SkillPropHelper::share()->AddProp(5, 1);
  GemHelper::share()->add(1);
  UserInfoHelper::share()->SetHeadDex(UserInfoHelper::share()->GetHeadDex());
  MorrowPurseHelper::share()->IsGetMorrowPurseScore();
  MorrowPurseHelper::share()->AddTodayTotalScore(10);
  int gold;
  FirstAidHelper::share()->receive(gold);
  ReturnPointHelper::share()->GetOneClickNum();
  AdvertisingHelper::share()->getPrizeInfo();
  DailyLandHelper* signs = DailyLandHelper::share();
  signs->UpdateDailySignTask();
  for (int cell = 0; cell < DailyLandHelper::kCells; ++cell) {
    int day = signs->GetDailySignTask(cell).iDate;
    EXPECT_TRUE(day >= 1 && day <= 31) << day;
  }
  ThroughTaskHelper::share()->SetTollOpen(11, true);
  TimeBagHelper::share()->GetCurrentGetTime();
  TimeBagHelper::share()->SaveGetBagTimes();
  for (int i = 0; i < 10; ++i) WishDragonHelper::share()->CheckAddShotCount(1);
  MedalLevelHelper::share()->checkMedal(Medal::kFishScore, 100000);
  MedalLevelHelper::share()->FinishMedalTaskPrize(21);
  HonorHelper::share()->CheckFireSurprise(99999999);
  NewPlayerActiveHelper* event = NewPlayerActiveHelper::share();
  event->IsRetroActive(3);
  EXPECT_GE(event->getNewPlayerInfo(0)->iCount, 0);
  EXPECT_LE(event->getNewPlayerInfo(0)->iCount, NewPlayerActiveHelper::getNewPlayerInitInfo(0)->iCount);
  EXPECT_GE(ActivityCrazyPanHelper::share()->GetRemainTimes_CrazyPanAll(), 0);
  event->RetroActiveFinish(event->GetDayDex());
  EXPECT_LE(event->GetMaxNumCount(), 7);
  EveryDayTaskHelper::share()->updateTime(1);
  FeatHelper::share()->addFeat(1);
  PayAwardHelper::share()->SubChangeCount(16, 0);
  NewPlayTaskHelper::share()->updateTaskInfo(0, 1);
  GiftHelper::share()->Receive("CORAL5");
}

// The state with all its values, at any depth, replaced by another one.
Json::Value replaced(const Json::Value& state, const Json::Value& value) {
  if (!state.isArray() && !state.isObject()) return value;
  Json::Value result = state;
  for (Json::Value& member : result) member = replaced(member, value);
  return result;
}

}  // namespace

TEST_F(LonePlayer, GoesOnWithWhateverStandsInTheFiles) {
  const char* kBroken[] = {"\"text\"", "-1",         "-2147483648",          "1000000000", "2147483647",
                           "1e300",    "2147483648", "99999999999999999999", "[{}]",       "{\"i\":[]}"};
  earlier([] {
    at("2026-3-2 10:00:00");
    playADay();
  });
  std::vector<std::pair<std::string, std::string>> files;
  for (const auto& file : std::filesystem::directory_iterator(engine::Files::writablePath())) {
    std::string name = file.path().filename();
    files.emplace_back(name, engine::Files::read(file.path()));
  }
  EXPECT_GE(files.size(), 18u);
  auto playWith = [&](auto&& change) {
    for (const auto& [name, text] : files) save(name, change(text));
    earlier([] {
      at("2026-3-3 10:00:00");
      playADay();
    });
  };
  for (const char* value : kBroken) {
    SCOPED_TRACE(value);
    playWith([value](const std::string& text) {
      Json::Value state = json::parse(text);
      return state.isNull() ? text : json::write(replaced(state, json::parse(value)));
    });
  }
  for (const char* text : {"{", "[", "[1,2]", "{}", "\xFF\xFE\x01", "true"}) {
    SCOPED_TRACE(text);
    playWith([text](const std::string&) { return text; });
  }
  playWith([](const std::string& text) { return text.substr(0, text.size() / 2); });
}

#include "Playing.h"

#include <cstdio>
#include <sstream>

#include "TestFolders.h"
#include "activities/ballmatch/ActivityWorldCupHelper.h"
#include "activities/firecrackers/ActivityBangerHelper.h"
#include "activities/overlord/ActivityFishOverlordHelper.h"
#include "activities/redenvelopes/ActivityBlessBagHelper.h"
#include "activities/shotspay/ActivityExpendBackHelper.h"
#include "activities/startime/ActivityStarsTimeHelper.h"
#include "app/App.h"
#include "core/DateHelper.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/base/Text.h"
#include "engine/files/Files.h"
#include "engine/scene/Director.h"
#include "net/service/GameService.h"
#include "progression/bag/GemHelper.h"
#include "progression/bag/SkillPropHelper.h"
#include "progression/freegold/purse/MorrowPurseHelper.h"
#include "progression/medals/MedalLevelHelper.h"
#include "progression/newplayer/NewPlayerActiveHelper.h"
#include "progression/ranks/FeatHelper.h"
#include "progression/signin/DailyLandHelper.h"
#include "progression/titles/HonorHelper.h"
#include "progression/vip/CannonWardrobe.h"
#include "progression/vip/VipLevelHelper.h"
#include "progression/wishdragon/WishDragonHelper.h"
#include "rewards/exchange/ExchangeHelper.h"
#include "server/FishesManageServer.h"
#include "shell/DesktopShell.h"
#include "shell/ScriptPlayer.h"
#include "sidegames/boss/BossHelper.h"
#include "sidegames/boss/BossPropHelper.h"
#include "sidegames/dice/GoldenFisheryHelper.h"
#include "sidegames/yacht/YachtHelper.h"
#include "store/purchase/PurchaseMarks.h"
#include "support/EarlierRun.h"

using engine::format;

namespace {

constexpr const char* kEvening = "2026-3-2 20:00:00";

std::string nameOf(PropType thing) {
  constexpr struct {
    PropType first;
    int count;
    const char* name;
  } kNames[] = {{prop::kSkill1, 1, "lock"},         {prop::kSkill3, 1, "frenzy"},
                {prop::kSkill4, 1, "freeze"},       {prop::kSkill6, 1, "cannon ban"},
                {prop::kFirstBoxBomb, 4, "bomb"},   {prop::kFirstSubmarine, 3, "submarine"},
                {prop::kRaffleTicket, 1, "ticket"}, {prop::kHourGlass, 1, "hourglass"},
                {prop::kFirstDrill, 4, "drill"}};
  for (const auto& run : kNames) {
    int place = thing - run.first;
    if (place >= 0 && place < run.count)
      return run.count == 1 ? run.name : format("%s %d", run.name, place + 1);
  }
  return format("thing %d", thing);
}

}  // namespace

Belongings Playing::belongings() {
  Belongings all;
  all["gold"] = FishSpace::FishesManageServer::share(true)->getRealScore();
  all["gems"] = GemHelper::share()->getCount();
  all["VIP level"] = VipLevelHelper::share()->getVipLevel();
  for (PropType thing = 0; thing < SkillPropHelper::kProps; ++thing)
    all[nameOf(thing)] = SkillPropHelper::share()->GetPropCount(thing);
  for (int kind = 0; kind < CannonWardrobe::kCannonKinds; ++kind)
    all[format("cannon %d", kind)] = CannonWardrobe::share()->GetIsHaveNewGun(kind);

  YachtHelper* yachts = YachtHelper::share();
  for (int kind = 0; kind < YachtHelper::kKinds; ++kind) {
    all[format("yacht %d", kind + 1)] = static_cast<int64_t>(yachts->GetMyYachtInfo(kind).size());
    all[format("yacht part %d", kind + 1)] = yachts->GetYachtProp(kind);
    all[format("rod %d", kind + 1)] = yachts->GetFishingRod(kind);
  }
  all["prestige"] = BossPropHelper::share()->GetPrestige();
  for (int cell = 0; cell < BossPropHelper::kCells; ++cell)
    all["boss's stock"] += BossPropHelper::share()->GetBossShopInfo(cell).left;
  all["bosses beaten"] = BossHelper::share()->GetBossGameToll();
  all["board energy"] = GoldenFisheryHelper::share()->getNowVIT();
  all["exchange points"] = ExchangeHelper::share()->getRScore();

  all["days signed"] = DailyLandHelper::share()->GetMaxTotalDay();
  all["first pack"] = PurchaseMarks::share()->getFirstOne();
  all["tomorrow's purse"] = MorrowPurseHelper::share()->GetTodayPurseScore();
  MedalLevelHelper* medals = MedalLevelHelper::share();
  all["medal points"] = medals->getMedalScore(0);
  for (int row = 0; row < MedalLevelHelper::kTasks; ++row) {
    const MedalInfo& task = *medals->getMedalInfo(row);
    bool isForFish = task.cbTaskType == static_cast<uint8_t>(Medal::kFishMultiple);
    all[isForFish ? "medal tasks for fish" : "medal tasks"] += task.cbStatus > 0;
  }
  NewPlayerActiveHelper* week = NewPlayerActiveHelper::share();
  for (int task = 0; task < NewPlayerActiveHelper::kTasks; ++task)
    all["first week's tasks"] += week->getNewPlayerInfo(task)->cbStatus > 0;
  HonorHelper* titles = HonorHelper::share();
  for (int title = 0; title < HonorHelper::kTitles; ++title) all["titles"] += titles->GetBtnStatus(title) > 0;
  all["fish towards a title"] = titles->progressOf(HonorHelper::kCatchFish).done;
  all["gold towards a title"] = titles->progressOf(HonorHelper::kRichMan).done;
  all["matches towards a title"] = titles->progressOf(HonorHelper::kMatchRank).done;
  all["bosses towards a title"] = titles->progressOf(HonorHelper::kFourSea).done;
  all["feats"] = FeatHelper::share()->getFeat();
  all["shots for a wish"] = WishDragonHelper::share()->GetShotCount();

  all["shots pay"] = ActivityExpendBackHelper::share()->counted();
  all["red envelopes"] = ActivityBlessBagHelper::share()->GetTotalBagCount();
  for (int star = 0; star < ActivityStarsTimeHelper::kStars; ++star)
    all["stars"] += ActivityStarsTimeHelper::share()->GetStarsTimeStatus(star) > 0;
  all["firecrackers"] = ActivityBangerHelper::share()->GetHaveBangerCount();
  all["footballs"] = ActivityWorldCupHelper::share()->GetFootBallCount();
  for (int fish = 0; fish < ActivityFishOverlordHelper::kSlots; ++fish)
    all["overlord's fish"] += ActivityFishOverlordHelper::share()->GetHolidayFish(fish);
  std::erase_if(all, [](const auto& each) { return each.second == 0; });
  return all;
}

void Playing::start() const {
  setenv("SDL_AUDIODRIVER", "dummy", 1);
  engine::Clock::startScripted(DateHelper::StrToTime(kEvening));
  engine::Random::setRunSeed(1);
  engine::Files::setRoot(BUILD_FOLDER);
  engine::Files::setWritablePath(folder_.path());
  DesktopShell::connect("US");
  GameService::standIn();
  App::start();
  act("wait 3");
}

void Playing::act(const std::string& lines) {
  std::istringstream script(lines);
  if (ScriptPlayer().play(script, "line")) return;
  std::fprintf(stderr, "He can't go on: %s\n", lines.c_str());
  _exit(1);
}

Belongings Playing::changedBy(const std::string& lines) {
  Belongings before = belongings();
  act(lines);
  Belongings changed = belongings();
  for (const auto& [name, count] : before) changed[name] -= count;
  std::erase_if(changed, [](const auto& each) { return each.second == 0; });
  return changed;
}

void Playing::play(const std::function<void()>& evening) const {
  auto write = [](const Belongings& all) {
    std::string text;
    for (const auto& [name, count] : all)
      text += format("%s: %lld\n", name.c_str(), static_cast<long long>(count));
    return text;
  };
  std::string file = folder_.path() + "Belongings.txt";
  earlierRun([&] {
    start();
    evening();
    engine::Director::close();
    engine::Files::write(file, write(belongings()));
  });
  if (HasFatalFailure()) return;
  earlierRun([&] {
    start();
    EXPECT_EQ(write(belongings()), engine::Files::read(file));
  });
}

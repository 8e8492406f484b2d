// The six chests that the day's medal score opens.
#include "progression/medals/ChestPrizes.h"
#include "progression/medals/FruitionLayer.h"
#include "progression/medals/MedalInfoLayer.h"
#include "progression/medals/MedalLevelHelper.h"
#include "rewards/prizes/Prizes.h"
#include "server/Requests.h"
#include "server/Talk.h"
#include "ui/DialogWords.h"

namespace {

void open(const MedalChestRequest& request) {
  int chest = request.chest;
  if (chest < 0 || chest >= MedalLevelHelper::kChests) return;
  MedalChestAnswer answer;
  answer.chest = chest;
  if (MedalLevelHelper::share()->checkTodayMedal(chest)) {
    MedalLevelHelper::share()->FinishTodayMedal(chest);
    SeaPrizes prizes = times(request.doubled == 1 ? 2 : 1, chestPrizes(chest));
    Prizes::give(prizes);
    answer.gold = static_cast<int32_t>(goldIn(prizes));
  }
  tell(answer);
}

}  // namespace

void MedalLevelHelper::registerFeature() {
  Requests::lobby().answer<MedalChestRequest>(open);
  DialogWords::open<FruitionLayer>("FruitionLayer");
  DialogWords::open<MedalInfoLayer>("MedalInfoLayer");
  ScriptWords::give("medal", [](const ScriptValues& values) {
    // `give medal 50 600`: as if a fish of multiple 50 had been caught, and 600 points earned today.
    share()->checkMedal(Medal::kFishMultiple, static_cast<int>(values.number(0)));
    share()->AddTodayMedalScore(static_cast<int>(values.number(1)));
  });
  ScriptWords::give("medalscore", [](const ScriptValues& values) {
    share()->AddMedalScore(static_cast<int>(values.number(0)));
  });
}

#include "Pastime.h"
#include "progression/medals/ChestPrizes.h"
#include "progression/medals/MedalLevelHelper.h"
#include "server/Talk.h"

namespace {

class Medals : public Pastime {
 public:
  using Pastime::Pastime;

  void inLobby() override {
    earn([this] { openChests(); });
  }

 private:
  void openChests() {
    constexpr int kLastWithAdvert = 1;
    MedalLevelHelper* medals = MedalLevelHelper::share();
    for (int row = 0; row < MedalLevelHelper::kTasks; ++row) medals->FinishMedalTaskPrize(row);
    for (int chest = 0; chest < MedalLevelHelper::kChests; ++chest) {
      int doubled = chest <= kLastWithAdvert && life_.watches();
      if (medals->checkTodayMedal(chest)) ask(MedalChestRequest{chest, doubled});
    }
  }
};

}  // namespace

Pastime* takeMedals(Life& life, double& earned) {
  return new Medals(life, earned);
}

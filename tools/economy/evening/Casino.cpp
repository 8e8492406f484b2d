#include "GameView/SmallGame/animals/AnimalGameLogic.h"
#include "GameView/SmallGame/car/SuperCarGameLogic.h"
#include "GameView/SmallGame/dice/DiceCup.h"
#include "GameView/SmallGame/fruit/GameLogic.h"
#include "GameView/SmallGame/ox/GameHOxHelper.h"
#include "GameView/SmallGame/ox/OxRound.h"
#include "GameView/SmallGame/slots/SlotsGameLogic.h"
#include "Pastime.h"
#include "server/payout/CGameLogic.h"

namespace {

// Ten rounds a day in the casino, each day at another table, with one chip on one place.
class Casino : public Pastime {
 public:
  using Pastime::Pastime;

  void inLobby() override {
    constexpr int kRounds = 10;
    if (!isNewDay()) return;
    for (int i = 0; i < kRounds && chip() > 0; ++i) earn([this] { playRound(chip()); });
  }

 private:
  // 0 = he can't afford any.
  int chip() const {
    constexpr int kCaution = 200;
    int chip = 100000;
    while (chip >= 1000 && int64_t{chip} * kCaution > life_.gold()) chip /= 10;
    return chip >= 1000 ? chip : 0;
  }
  void playRound(int chip) const {
    switch (life_.day() % 6) {
      case 0: {
        OxStakes stakes;
        stakes.own.front() = chip;
        for (int32_t& crowd : stakes.crowd) crowd = GameHOxHelper::share()->GetRandStakeScore();
        playOxRound(stakes);
        break;
      }
      case 1:
        DiceCup::share()->roll();
        DiceCup::share()->settle({chip, CGameLogic::kSmall});
        break;
      case 2: {
        auto* ring = Fruit::GameLogic::sharedGameLogic();
        Fruit::Bets units{};
        units.back() = 1;
        ring->saveBetRatio(chip);
        ring->play(units);
        ring->till().payAll();
        break;
      }
      case 3:
        SlotsGameLogic::share()->play(chip);
        SlotsGameLogic::share()->till().payAll();
        break;
      case 4: {
        auto* car = KVSuperCarGame::SuperCarGameLogic::sharedSuperCarGameLogic();
        KVSuperCarGame::Stakes stakes{};
        stakes.back() = chip;
        car->play(stakes);
        car->till().payAll();
        break;
      }
      default: {
        auto* wheel = AnimalGameLogic::share();
        wheel->updateScoreInfo();
        wheel->betByAnimalID(kSilverShark, chip);
        wheel->play();
        wheel->till().payAll();
      }
    }
  }
};

}  // namespace

Pastime* visitCasino(Life& life, double& earned) {
  return new Casino(life, earned);
}

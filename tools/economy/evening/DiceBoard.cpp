#include "Pastime.h"
#include "sidegames/dice/GoldenFisheryHelper.h"

namespace {

class DiceBoard : public Pastime {
 public:
  using Pastime::Pastime;

  void inLobby() override { earn(play); }

 private:
  // He throws as long as there is energy, and collects what the farm pays.
  static void play() {
    GoldenFisheryHelper* board = GoldenFisheryHelper::share();
    while (board->getNowVIT() >= GoldenFisheryHelper::kThrowEnergy) {
      board->playDice(GoldenFisheryHelper::kNormalDie, 0);
      while (board->getCanAutoMove()) board->addMoveCount();
      board->land();
    }
    board->getAllFishPrize();
    board->claimStages();
  }
};

}  // namespace

Pastime* throwDice(Life& life, double& earned) {
  return new DiceBoard(life, earned);
}

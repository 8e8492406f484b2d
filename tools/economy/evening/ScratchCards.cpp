#include "Pastime.h"
#include "rewards/prizes/Prizes.h"
#include "rewards/scratchcard/ScratchHelper.h"
#include "server/Talk.h"

namespace {

// Scratch cards, which come by themselves.
class ScratchCards : public Pastime, public CLobbyDataSink {
 public:
  ScratchCards(Life& life, double& earned) : Pastime(life, earned) { hear(&ScratchCards::scratch); }

 private:
  void scratch(const ScratchCardDue& card) {
    earn([&] { Prizes::give({{kGoldPrize, card.prize}}); });
  }
};

}  // namespace

Pastime* scratchCards(Life& life, double& earned) {
  return new ScratchCards(life, earned);
}

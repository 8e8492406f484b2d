#include "MatchTable.h"
#include "Pastime.h"
#include "server/specialrooms/MatchHelper.h"

namespace {

// One match a day, after he has fished, with his finger held down; the fee is at most a tenth of his gold.
class Matches : public Pastime {
 public:
  using Pastime::Pastime;

  void inLobby() override {
    constexpr int64_t kCaution = 10;
    constexpr double kPace = 6;  // shots a second
    hasFished_ = !hasFished_;
    int room = MatchHelper::lowestRoomFor(life_.gold());
    if (hasFished_ || MatchHelper::getEnrollInfo(room)->fee * kCaution > life_.gold()) return;
    earn([=] { MatchTable().play(room, kPace); });
  }

 private:
  bool hasFished_ = false;
};

}  // namespace

Pastime* playMatch(Life& life, double& earned) {
  return new Matches(life, earned);
}

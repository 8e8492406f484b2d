#include "Pastime.h"
#include "sidegames/yacht/YachtHelper.h"

namespace {

class Yachts : public Pastime {
 public:
  using Pastime::Pastime;

  void inLobby() override { earn(sail); }

 private:
  // Whatever is back is claimed, and every yacht that can sails again, with the rod that is good for longest.
  static void sail() {
    YachtHelper* yachts = YachtHelper::share();
    for (int room = 0; room < YachtHelper::kKinds; ++room) yachts->claim(room);
    for (int kind = YachtHelper::kKinds - 1; kind >= 0; --kind) {
      while (yachts->compose(kind)) continue;
    }
    for (int room = YachtHelper::kKinds - 1; room >= 0; --room) {
      for (int yacht = YachtHelper::kKinds - 1; yacht >= 0; --yacht) {
        for (int rod = YachtHelper::kKinds - 1; rod >= 0; --rod) yachts->goToSea(room, yacht, rod);
      }
    }
  }
};

}  // namespace

Pastime* sailYachts(Life& life, double& earned) {
  return new Yachts(life, earned);
}

#include "Pastime.h"
#include "progression/wishdragon/WishDragonHelper.h"
#include "server/Talk.h"

namespace {

class Wishes : public Pastime {
 public:
  Wishes(Life& life, double& earned) : Pastime(life, earned) {
    notice::ShowDragonBall.listen({this, &Wishes::ballShines});
  }

 private:
  // Another shot has counted towards the wish dragon: asks for a wish as soon as there is one.
  void ballShines() {
    constexpr int kShotsForBall = 300;
    constexpr int kShotsForWish = 1000;
    WishDragonHelper* dragon = WishDragonHelper::share();
    if (dragon->GetShotCount() - kShotsForBall < kShotsForWish * (dragon->GetWishDragonCount() + 1)) return;
    earn([] { ask(WishDragonRequest{}); });
  }
};

}  // namespace

Pastime* makeWishes(Life& life, double& earned) {
  return new Wishes(life, earned);
}

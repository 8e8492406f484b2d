#include "GameView/SmallGame/car/CoinTable.h"

#include "engine/action/Action.h"
#include "engine/base/Random.h"

using namespace engine;

namespace KVSuperCarGame {

void CoinTable::lay(int sign, Vec2 from, int count) {
  constexpr size_t kMost = 12;
  constexpr int kWide = 40;  // how wide the coins spread beside a sign's total
  constexpr int kHigh = 14;
  for (int i = 0; i < count && coins_[sign].size() < kMost; ++i) {
    Vec2 spot = {static_cast<float>(Random::below(kWide) - kWide / 2 - 46),
                 static_cast<float>(Random::below(kHigh) - kHigh / 2 - 28)};
    Sprite* coin = Sprite::create("SuperCar_Gold.png");
    coin->setPosition(from);
    coin->setOpacity(0);
    coin->run(sequence({delay(0.06f * static_cast<float>(i)), fadeIn(0.1f),
                        easeSineOut(moveTo(0.3f, places_[sign] + spot))}));
    add(coin);
    coins_[sign].push_back(coin);
  }
}

void CoinTable::sweep(int sign, Vec2 to) {
  float wait = 0;
  for (Sprite* coin : coins_[sign]) {
    coin->run(sequence({delay(wait += 0.02f), easeSineIn(moveTo(0.35f, to)), removeSelf()}));
  }
  coins_[sign].clear();
}

}  // namespace KVSuperCarGame

#include "room/coins/GoldIconLayer.h"

#include <algorithm>

#include "engine/base/Random.h"
#include "server/messages/FishCallback.h"

using namespace engine;

namespace {

constexpr int kMostInRows = 10;
constexpr int kRow = 5;
constexpr float kColumnWidth = 50;
constexpr float kRowHeight = 60;
constexpr Vec2 kBurst = {220, 150};  // how far coins are thrown

float either() {
  return 2 * static_cast<float>(Random::next()) / 2147483648.0f - 1;
}

}  // namespace

GoldIconLayer* GoldIconLayer::create(GameScene* scene, FishCallback* room) {
  return new GoldIconLayer(scene, room);
}

GoldIconSprite* GoldIconLayer::getFreeIcon() {
  GoldIconSprite* coin = activeObject();
  if (!coin) {
    coin = GoldIconSprite::create(this);
    pushObject(coin);
  }
  add(coin);
  return coin;
}

void GoldIconLayer::fly(uint16_t chair, Vec2 from, uint16_t cannon, int count, int most) {
  if (chair >= kChairs || count <= 0) return;
  int score = cannon * count;
  if (count > kMostInRows) {
    int coins = std::min({(2 * count - 20) / 3 + kMostInRows, kMostCoins, most});
    for (int i = 0; i < coins; ++i) {
      float x = either();
      float y = either();
      getFreeIcon()->scatter(chair, from, from + Vec2{x * kBurst.x, y * kBurst.y}, i == 0 ? score : 0);
    }
    return;
  }
  int coins = std::min(count, most);
  float left = from.x - kColumnWidth / 2 * static_cast<float>(std::min(coins, kRow) - 1);
  for (int i = 0; i < coins; ++i) {
    Vec2 place = {left + static_cast<float>(i % kRow) * kColumnWidth,
                  from.y + 30 - static_cast<float>(i / kRow) * kRowHeight};
    getFreeIcon()->bounce(chair, place, i == 0 ? score : 0, i);
  }
}

void GoldIconLayer::flyScore(uint16_t chair, Vec2 from, int score) {
  if (chair < kChairs) getFreeIcon()->simplefly(chair, from, score);
}

int64_t GoldIconLayer::getTotalScore(uint16_t chair) const {
  int64_t sum = 0;
  for (const auto& coin : live()) {
    if (coin->chair() == chair) sum += coin->score();
  }
  return sum;
}

void GoldIconLayer::coinLanded(GoldIconSprite* coin) {
  uint16_t chair = coin->chair();
  int score = coin->score();
  freeObject(coin);
  room_->flyOver(chair, score);
}

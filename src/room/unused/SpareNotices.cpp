// Nothing in the game calls this: banners for a rare fish and for chests.
#include <algorithm>

#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"
#include "engine/ui/TextLabel.h"
#include "room/display/news/NoticeLayer.h"
#include "ui/GameTools.h"

using namespace engine;

namespace {

constexpr int kRareText = 3013;
constexpr float kRareTime = 3;  // s

}  // namespace

void NoticeLayer::specialNotice() {
  Node* banner = createBG(68);
  Label* words = GameTools::createWords(kRareText, 38, {255, 192, 46}, 700);
  words->setPosition({banner->size().width / 2, 34});
  banner->add(words);
  removeAfter(kRareTime);
}

void NoticeLayer::createNotice(const std::string& picture, uint8_t seconds) {
  Sprite* notice = Sprite::create(picture);
  notice->setPosition({kDesignWidth / 2, 320});
  add(notice);
  removeAfter(static_cast<float>(std::max(seconds - 1, 0)));
}

void NoticeLayer::chestNotice(int type, uint8_t seconds, uint8_t prize, int value) {
  constexpr int kFishInside = 1;
  constexpr int kGoldInside = 4;
  createNotice("chesk_notice_" + std::to_string(type) + ".png", seconds);
  if (type == kGoldInside) {
    TextLabel* gold = TextLabel::create(std::to_string(value), 40);
    gold->setColor({255, 215, 0});
    gold->setPosition({563, 318});
    add(gold, 1);
  } else if (type == kFishInside) {
    constexpr float kSide = 120;
    Sprite* fish = Sprite::create(std::to_string(prize) + "_01.png");
    fish->setScale(
        std::min(kSide / std::max(1.0f, fish->size().width), kSide / std::max(1.0f, fish->size().height)));
    fish->setRotation(180);
    fish->setPosition({556, 320});
    add(fish, 1);
  }
}

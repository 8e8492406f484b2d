#include "room/display/news/NoticeLayer.h"

#include <algorithm>
#include <cstring>

#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "core/texts/TextTools.h"
#include "engine/action/Action.h"
#include "engine/base/Scheduler.h"
#include "engine/scene/DigitLabel.h"
#include "engine/scene/Label.h"
#include "engine/scene/NineSlice.h"
#include "engine/scene/Sprite.h"
#include "engine/ui/TextLabel.h"
#include "server/messages/GameMessages.h"
#include "server/sea/FishTask.h"
#include "ui/GameTools.h"

using namespace engine;

namespace {

constexpr int kZ = 20;
constexpr int kBannerTag = 2;
constexpr float kBannerWidth = 794;
constexpr float kBannerHeight = 480;  // on the screen: above the middle, where one aims
const Rect kMiddle = {397, 4, 1, 2};  // the part of the banner that stretches

constexpr int kBossSound = 43;
constexpr int kTideText = 539;
constexpr int kBossText = 3011;
constexpr int kBossPrizeText = 3012;
constexpr float kBossTime = 4;  // s
constexpr float kTideTime = 3;
constexpr float kRollsIn = 0.5f;
constexpr float kRollsUp = 0.3f;

}  // namespace

NoticeLayer* NoticeLayer::create(Node* display) {
  NoticeLayer* notice = engine::make<NoticeLayer>();
  display->removeByTag(kTag);
  display->add(notice, kZ, kTag);
  return notice;
}

// The banner waits beside the screen and slides in.
Node* NoticeLayer::createBG(float height) {
  NineSlice* banner = NineSlice::create("NoticeBG.png", kMiddle);
  banner->setSize({kBannerWidth, height});
  banner->setAnchor({0.5f, 0.5f});
  banner->setPosition({-kDesignWidth / 2, kBannerHeight});
  banner->run(easeBackOut(moveTo(kRollsIn, {kDesignWidth / 2, kBannerHeight})));
  add(banner, 0, kBannerTag);
  return banner;
}

void NoticeLayer::taskNotice(const TaskNoticeRecord& notice) {
  removeAfter(kBossTime);
  if (notice.kind != FishSpace::FishTask::kBoss) return;
  SoundHelper::sharedEngine()->playEffect(kBossSound);
  Node* banner = createBG(120);
  Vec2 middle = {kBannerWidth / 2, 60};
  auto put = [banner, middle](Node* node, Vec2 place) {
    node->setPosition(middle + place);
    banner->add(node, 10);
    return node;
  };
  std::string picture(notice.picture, strnlen(notice.picture, sizeof notice.picture));
  Sprite* fish = Sprite::create(picture + "_01.png");
  fish->setRotation(270);
  fish->setScale(std::min(1.2f, 260 / std::max(1.0f, fish->size().height)));
  put(fish, {-240, 10});
  put(GameTools::createWords(kBossText, 42, {255, 107, 92}, 460), {90, 24});
  Label* prize = GameTools::createWords(kBossPrizeText, 28, {255, 241, 196}, 460);
  prize->setText(FileString::getStringByID(kBossPrizeText, {grouped(notice.life)}));
  put(prize, {90, -26});
}

void NoticeLayer::tideNotice() {
  Node* banner = createBG(68);
  TextLabel* text = TextLabel::create(FileString::getStringByID(kTideText), 28);
  text->setOutline({10, 33, 69});
  text->setPosition({kBannerWidth / 2, 34});
  banner->add(text);
  removeAfter(kTideTime);
}

void NoticeLayer::removeAfter(float seconds) {
  Scheduler::once({this, &NoticeLayer::removeNotice}, seconds);
}

void NoticeLayer::removeNotice(float) {
  if (Node* banner = child(kBannerTag)) banner->run(easeBackIn(scaleTo(kRollsUp, 1, 0)));
  run(sequence({delay(kRollsUp), removeSelf()}));
}

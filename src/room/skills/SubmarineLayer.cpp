#include "room/skills/SubmarineLayer.h"

#include <utility>

#include "engine/action/Action.h"
#include "engine/animation/Armature.h"
#include "engine/base/Scheduler.h"
#include "engine/scene/DigitLabel.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"
#include "progression/bag/SkillPropHelper.h"
#include "server/Notices.h"
#include "server/PanStatisticsHelper.h"
#include "server/ServerConfig.h"
#include "ui/GameTools.h"
#include "ui/numbers/NumberHelper.h"

using namespace engine;

namespace {

constexpr int kReadyText = 3009;
constexpr int kDoneText = 3010;
constexpr Color kWords = {255, 192, 46};
constexpr float kReadyTime = 2.6f;  // s, until they come
constexpr float kSweepTime = 6;
constexpr float kBannerOpens = 0.3f;
constexpr float kFrom = -100;
constexpr float kTo = kDesignWidth + 100;
constexpr int kFirstUse = 1995;  // in the usage counters, + level

// Two invisible circles move with the middle boat. The room tests which fish they touch.
constexpr float kCircleY[] = {380, 260};

void put(Node* banner, Node* thing, float x) {
  thing->setPosition({banner->size().width / 2 + x, banner->size().height / 2});
  banner->add(thing);
}

}  // namespace

SubmarineLayer* SubmarineLayer::create() {
  SubmarineLayer* layer = make<SubmarineLayer>();
  notice::UpdateSubmarine.listen({layer, &SubmarineLayer::addSkillScore});
  notice::SetSubmarineValid.listen({layer, &SubmarineLayer::setValid});
  return layer;
}

int SubmarineLayer::getShootCannon() const {
  return ServerConfig::share()->getMiniGameCfg().Submarine_Mulity[level_];
}

int SubmarineLayer::getMaxScore() const {
  return ServerConfig::share()->getMiniGameCfg().Submarine_Score[level_];
}

Node* SubmarineLayer::openBanner(float stays, const Handler<>& closed) {
  Sprite* banner = Sprite::create("Img_GameView_Submarine_Bg.png");
  banner->setPosition({kDesignWidth / 2, kDesignHeight / 2 + 50});
  banner->setScale(1, 0);
  banner->run(sequence(
      {scaleTo(kBannerOpens, 1, 1), delay(stays), scaleTo(kBannerOpens, 1, 0), call(closed), removeSelf()}));
  put(banner, Sprite::create("Img_UserInfo_Submarine_" + std::to_string(level_) + ".png"), -190);
  add(banner, 10);
  return banner;
}

void SubmarineLayer::createSkill(int level) {
  level_ = level;
  made_ = 0;
  inBag_ = true;
  valid_ = true;
  canUse_ = false;
  put(openBanner(2, {}), GameTools::createWords(kReadyText, 40, kWords, 330), 50);
  Scheduler::once({this, &SubmarineLayer::addSkill}, kReadyTime);
}

void SubmarineLayer::addSkill(float) {
  for (float y : kCircleY) {
    Sprite* circle = Sprite::create("yuan120.png");
    circle->setOpacity(0);
    circle->setPosition({kFrom, y});
    circle->run(moveTo(kSweepTime, {kTo, y}));
    add(circle);
    circles_.push_back(circle);
  }
  std::string movement = "Animation" + std::to_string(level_ + 1);
  struct Boat {
    std::string movement;
    float y;
  } boats[] = {{"Animation3_Copy1", 320}, {movement, 500}, {movement, 160}};
  int tag = kFirstBoat;
  for (const Boat& boat : boats) {
    Armature* submarine = Armature::create("byqianshuitingdc");
    submarine->play(boat.movement, Repeat::Forever);
    submarine->setPosition({kFrom, boat.y});
    submarine->run(moveTo(kSweepTime, {kTo, boat.y}));
    add(submarine, 1, tag++);
  }
  Scheduler::once({this, &SubmarineLayer::removeSkill}, kSweepTime);
}

void SubmarineLayer::useUp() {
  if (std::exchange(inBag_, false)) SkillPropHelper::share()->UseProp(prop::kFirstSubmarine + level_);
}

void SubmarineLayer::addSkillScore(int64_t gold) {
  useUp();
  made_ += static_cast<int>(gold);
}

void SubmarineLayer::removeSkill(float) {
  useUp();
  PanStatisticsHelper::share()->useFunction(kFirstUse + level_, made_);
  for (Sprite* circle : circles_) circle->removeFromParent();
  circles_.clear();
  valid_ = false;
  for (int i = 0; i < 3; ++i) removeByTag(kFirstBoat + i);

  Node* banner = openBanner(1.4f, {this, &SubmarineLayer::skillOver});
  put(banner, GameTools::createWords(kDoneText, 40, kWords, 150), -40);
  DigitLabel* gold = NumberHelper::createNumberLabel(made_, "Num_LuckyEgg_lan.png");
  if (!gold) return;
  gold->setAnchor({0, 0.5f});
  gold->setPosition({banner->size().width / 2 + 40, banner->size().height / 2});
  banner->add(gold);
  put(banner, Sprite::create("Icon_GameView_Score.png"), 65 + gold->size().width);
}

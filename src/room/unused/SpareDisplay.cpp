// Nothing in the game calls this: more that the display can show, such as a VIP level, raffle tickets, task
// panels that slide in and out, hints, and lightning that drags fish in.
#include <algorithm>

#include "core/CGlobalUnits.h"
#include "engine/action/Action.h"
#include "engine/animation/Armature.h"
#include "engine/base/Scheduler.h"
#include "engine/draw/FrameAnimation.h"
#include "engine/scene/DigitLabel.h"
#include "engine/scene/Sprite.h"
#include "progression/bag/SkillPropHelper.h"
#include "progression/freegold/purse/MorrowPurseHelper.h"
#include "progression/raffle/RaffleHelper.h"
#include "room/display/PanelParts.h"
#include "room/display/UIGameLayer.h"
#include "room/display/buttons/SideButtons.h"
#include "room/display/tasks/TaskPanels.h"
#include "room/fish/FishSprite.h"
#include "room/unused/GoodEffect.h"
#include "room/unused/LightChain.h"
#include "room/unused/TimeCountdown.h"
#include "server/ServerConfig.h"
#include "server/messages/FishCallback.h"
#include "ui/GameTools.h"

using namespace engine;

namespace {

enum Tag : int {
  kPurseShine = 11,
  kMedalShine = 15,
  kTickets = 18,
  kVipNumber = 33,
  kCountdown = 81,
  kPoints = 494,
  kExchangeHint = 493,
};

}  // namespace

// --- Levels ---

void UIGameLayer::DrawVipLevel() {
  removeByTag(kVipNumber);
  if (Node* level =
          PanelParts::addNumber(this, GetVipLevel(), {offLeft(138), offTop(-40)}, 1, "VipLevel.png"))
    level->setTag(kVipNumber);
}

// --- Tickets, points and the purse ---

void UIGameLayer::updataLottery() {
  removeByTag(kTickets);
  if (!ServerConfig::share()->getSysCfg().bRaffle) return;
  float up = ServerConfig::share()->isShowExchange() ? 253 : 213;
  if (Node* tickets = PanelParts::addNumber(this, RaffleHelper::share()->getLottery(),
                                            {offRight(-45), offBottom(up)}, 1, "Num_GameView_Score.png"))
    tickets->setTag(kTickets);
}

void UIGameLayer::TestSeaScore(float) {
  constexpr float kEvery = 3;  // s
  removeByTag(kPoints);
  std::string points = std::to_string(SkillPropHelper::share()->GetLotterySeaScore());
  TextLabel* label = PanelParts::addText(this, points, 60, {offCenterX(0), offCenterY(0)});
  label->setColor({255, 255, 50});
  label->setTag(kPoints);
  Scheduler::once({this, &UIGameLayer::TestSeaScore}, kEvery);
}

void UIGameLayer::UpdateMorrowPurseAni() {
  const Node* purse = child(SideButtons::kPurse);
  if (!purse) return;
  removeByTag(kPurseShine);
  Armature* shine = Armature::create("ciriqiandai");
  shine->setPosition(purse->position());
  shine->play(MorrowPurseHelper::share()->IsGetMorrowPurseScore() ? "Animation2" : "Animation1");
  add(shine, 20, kPurseShine);
}

// --- Tasks and medals ---

void UIGameLayer::MoveTaskInfo(bool in) {
  constexpr float kAway = 300;
  constexpr float kSlide = 0.6f;  // s
  for (int tag : {int{TaskPanels::kDailyBox}, int{TaskPanels::kDailyFlash}, int{TaskPanels::kStageTask}}) {
    Node* panel = child(tag);
    if (!panel) continue;
    Vec2 place = {offLeft(123) - (in ? 0 : kAway), panel->position().y};
    panel->run(easeBackOut(moveTo(kSlide, place)));
  }
}

void UIGameLayer::PlayFrutionPrizeAni(bool show) {
  Node* shine = child(kMedalShine);
  const Node* medal = child(kMedal + g_GlobalUnits.chair);
  if (!shine && medal) {
    Armature* made = Armature::create("xunzhanglingqudonghua");
    made->setPosition(medal->position());
    made->play("Animation1");
    add(made, 21, kMedalShine);
    shine = made;
  }
  if (shine) shine->setVisible(show);
}

void UIGameLayer::AddGoodEffect(int amount, int kind) {
  if (kind < GoodEffect::kGreat || kind > GoodEffect::kFantastic) return;
  GoodEffect* praise = GoodEffect::create();
  add(praise, 1000);
  praise->display(GoodEffect::emGoodType(kind), amount);
}

// --- Hints ---

void UIGameLayer::createTime() {
  TimeCountdown::create(this)->setTag(kCountdown);
}

// Shows four times where the exchange is, then pauses.
void UIGameLayer::showExchangeTips(float) {
  constexpr int kTimes = 4;
  constexpr float kRest = 50;  // s
  const Node* button = child(SideButtons::kAmusement);
  if (!button) return;
  removeByTag(kExchangeHint);
  Sprite* hint = Sprite::create("Img_GameView_Tips3.png");
  hint->setOpacity(0);
  hint->setPosition(button->position() + Vec2{-120, 40});
  hint->run(sequence({repeat(sequence({engine::fadeIn(1.5f), delay(1), engine::fadeOut(1.5f)}), kTimes),
                      engine::removeSelf()}));
  add(hint, 20, kExchangeHint);
  Scheduler::once({this, &UIGameLayer::showExchangeTips}, kTimes * 4.0f + kRest);
}

void UIGameLayer::ShowDailyLandLayer(float) {
  callbackBt(SideButtons::kEvents);
}

// --- A chain of lightning, and a level that rises ---

void UIGameLayer::dragFish(FishSprite* fish) {
  constexpr float kWait = 1;  // s
  auto nearer = [fish](const auto& one, const auto& other) {
    return distance(one->getFish()->position(), fish->position()) <
           distance(other->getFish()->position(), fish->position());
  };
  auto nearest = std::min_element(chains_.begin(), chains_.end(), nearer);
  Vec2 anchor;
  float radius = 0;
  if (nearest != chains_.end()) {
    const FishSprite* held = (*nearest)->getFish();
    anchor = held->position();
    radius = held->size().width * held->scale() / 2;
  }
  LightChain* chain = LightChain::create();
  add(chain);
  chain->setBindFish(fish, kWait, anchor, radius);
  chains_.emplace_back(chain);
}

void UIGameLayer::LevelUpFinish(int kind) {
  constexpr int kLevelRose = 1;
  const Node* risen = child(kind == kLevelRose ? int{kLevel} : int{kPlate});
  FrameAnimation* shine = GameTools::GetAnimationByName("LevelUpFlash");
  if (!risen || !shine) return;
  Sprite* flash = Sprite::create("LevelUpFlash1.png");
  flash->setPosition(risen->position());
  flash->run(sequence({animate(shine), engine::removeSelf()}));
  add(flash, 2);
  if (kind == kLevelRose) drawLevel();
}

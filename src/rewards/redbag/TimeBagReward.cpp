#include "rewards/redbag/TimeBagReward.h"

#include "engine/action/Action.h"
#include "engine/animation/Armature.h"
#include "engine/animation/Timelines.h"
#include "engine/base/Random.h"
#include "engine/base/Scheduler.h"
#include "engine/scene/Director.h"
#include "rewards/prizes/GetSeaPrizeLayer.h"
#include "rewards/redbag/RedBag.h"
#include "server/Talk.h"
#include "server/player/Debts.h"
#include "ui/SocketSink.h"

using namespace engine;

namespace {

constexpr const char* kLayout = "RewardBagLayer.json";
constexpr int kBags = 6;
// A bag that is still unopened when the game ends turns into gold at the next start.
constexpr const char* kDebt = "RedBag";
constexpr int kDebtGold = 2000;
constexpr int kDebtText = 1441;
constexpr float kPatience = 5;  // s until a bag is picked for the player
constexpr Vec2 kMiddle = {422, 268};

// What may be in each bag: in room 2, in room 3, and in all others.
constexpr const char* kPrizes[kBags][3] = {
    {"Img_UserInfo_Submarine_0.png", "Img_UserInfo_Submarine_0.png", "Img_UserInfo_Submarine_1.png"},
    {"Img_UserInfo_Dirll_0.png", "Img_UserInfo_Dirll_1.png", "Img_UserInfo_Dirll_1.png"},
    {"Img_UserInfo_Dirll_1.png", "Img_UserInfo_Dirll_0.png", "Img_UserInfo_Submarine_0.png"},
    {"Btn_Public_Skill_3.png", "Btn_Public_Skill_3.png", "Btn_Public_Skill_3.png"},
    {"Btn_YachtUpGrade_8.png", "Btn_YachtUpGrade_9.png", "Btn_YachtUpGrade_9.png"},
    {"Btn_YachtUpGrade_9.png", "Btn_YachtUpGrade_8.png", "Img_UserInfo_Dirll_2.png"}};

}  // namespace

TimeBagReward::TimeBagReward() : Dialog(kLayout) {
  on("RedBag{}", &TimeBagReward::pick);
  hear(&TimeBagReward::opened);
}

void TimeBagReward::fill() {
  Debts::owe(kDebt, kDebtGold, kDebtText);
  ToStep1();
}

void TimeBagReward::leave() {
  if (isRunning() && !isOpened_) {
    // The room is closing: the player still gets what was in the bag, but isn't shown it.
    stopListening();
    OpenBagFinish(0);
  }
  // The room waits for this before it goes on.
  if (SocketSink::g_pSocketSink) SocketSink::g_pSocketSink->SendMaryEnd();
  Dialog::leave();
}

void TimeBagReward::ToStep1() {
  int room = room_ == 2 ? 0 : room_ == 3 ? 1 : 2;
  for (int bag = 0; bag < kBags; ++bag) {
    Widget* button = get("RedBag{}", bag + 1);
    button->setTouchable(false);
    showPicture(button->get("ImgPrize"), kPrizes[bag][room]);
  }
  Timelines::play(kLayout, "AniBagPlay", {this, &TimeBagReward::ToStep2});
}

void TimeBagReward::ToStep2() {
  for (int bag = 1; bag <= kBags; ++bag) {
    Widget* button = get("RedBag{}", bag);
    button->setTouchable(true);
    for (const char* shown : {"ImgLabel", "ImgPrize"}) button->get(shown)->setVisible(false);
  }
  Timelines::play(kLayout, "AniBagPlay_1");
  Scheduler::once({this, &TimeBagReward::ClickCardTime}, kPatience);
}

void TimeBagReward::ClickCardTime(float) {
  BagMove(Random::below(kBags));
}

void TimeBagReward::BagMove(int bag) {
  if (isPicked_) return;
  isPicked_ = true;
  Scheduler::stop({this, &TimeBagReward::ClickCardTime});
  Timelines::stop(kLayout, "AniBagPlay_1");
  for (int i = 0; i < kBags; ++i) {
    get("RedBag{}", i + 1)->setTouchable(false);
    get("RedBag{}", i + 1)->setVisible(i == bag);
  }
  get("RedBag{}", bag + 1)
      ->run(sequence(
          {spawn({moveTo(0.2f, kMiddle), rotateTo(0.2f, 0)}), call({this, &TimeBagReward::MoveFinish})}));
}

void TimeBagReward::MoveFinish(Node* bag) {
  constexpr float kBurst = 1.5f;  // s
  bag->setVisible(false);
  if (Armature* burst = Armature::create("panduolamohe")) {
    burst->setPosition(kMiddle);
    burst->play("panduolamohebaokai");
    root()->add(burst, 10);
  }
  Scheduler::once({this, &TimeBagReward::OpenBagFinish}, kBurst);
}

void TimeBagReward::OpenBagFinish(float) {
  isOpened_ = true;
  Debts::owe(kDebt, 0);
  ask(RedBagRequest{});
}

void TimeBagReward::opened(const RedBagAnswer& bag) {
  GetSeaPrizeLayer* won = GetSeaPrizeLayer::create();
  won->SetSeaPrizeInfo(bag.prizes());
  Director::runningScene()->add(won);
  destroy();
}

#include "progression/raffle/RaffleDialog.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "core/CGlobalUnits.h"
#include "core/Notices.h"
#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/action/Action.h"
#include "engine/animation/Timelines.h"
#include "engine/base/Random.h"
#include "engine/base/Scheduler.h"
#include "server/Notices.h"
#include "server/PanStatisticsHelper.h"
#include "ui/PopDialog.h"
#include "ui/SocketSink.h"
#include "ui/numbers/GameScoreProxy.h"

using namespace engine;

namespace {

constexpr const char* kLayout = "RaffleDialog.json";
constexpr int kTooFewTicketsText = 129;
constexpr int kSectorAngle = 45;
constexpr int kLamps = 24;
constexpr int kLampColors = 5;

// What the sectors stand for; each result is on the wheel twice.
enum Result { kHalfStake = 0, kSkills = 1, kLost = 2, kWholeStake = 3, kResults = 4 };

enum Sound { kWin = 501, kWinVoice = 502, kLoss = 503, kLossVoice = 504, kWelcome = 505, kTurning = 507 };
constexpr int kMusic = 509;

// Takes full turns off the angle, so that it doesn't grow from play to play.
void resetRotation(Node* node) {
  node->setRotation(std::fmod(node->rotation(), 360.0f));
}

// Somewhere in the sector, but never so near to its border that the result looks doubtful.
float stopAngle(int sector) {
  constexpr int kClear = 4;
  float angle = (kSectorAngle * sector * 10 + Random::below(450)) / 10.0f;
  int inSector = static_cast<int>(angle) % kSectorAngle;
  if (inSector < kClear) return angle + kClear;
  return inSector >= kSectorAngle - kClear + 1 ? angle - kClear : angle;
}

}  // namespace

RaffleDialog::RaffleDialog() : Dialog(kLayout) {
  on("Btn_Start", &RaffleDialog::play);
  hear(&RaffleDialog::drawn);
}

void RaffleDialog::fill() {
  PanStatisticsHelper::share()->comeRoom(RaffleHelper::kPage);
  SoundHelper* sound = SoundHelper::sharedEngine();
  sound->setWheelGame(true);
  sound->stopAllEffects();
  sound->playEffect(kWelcome);
  sound->playBackMusic(kMusic, true);
  updateLotteryNum();
  updateBetGoldNum();
  Scheduler::every({this, &RaffleDialog::onTimeLight}, 0.5f);
  showStartBtn(true);
}

void RaffleDialog::leave() {
  SoundHelper::sharedEngine()->setWheelGame(false);
  if (g_GlobalUnits.room == 0) {
    SoundHelper::sharedEngine()->playBackMusic(SoundHelper::kLobbyMusic, true);
  } else {
    SoundHelper::sharedEngine()->changeBackMusic(0);
  }
  Timelines::stop(kLayout, "getSkill");
  Timelines::stop(kLayout, "showStart");
  notice::ExitSmallGame.post();
  Dialog::leave();
}

int64_t RaffleDialog::stake() const {
  return std::min<int64_t>(score_ / 2, std::numeric_limits<int32_t>::max());
}

void RaffleDialog::updateLotteryNum() {
  write(get("lottery"), RaffleHelper::share()->getLottery());
}

void RaffleDialog::updateBetGoldNum() {
  write(get("gold"), stake());
}

void RaffleDialog::showStartBtn(bool shown) {
  for (const char* button : {"Btn_Start", "Btn_Close"}) {
    showButton(get(button), shown);
  }
  if (shown) {
    Timelines::play(kLayout, "showStart");
  } else {
    Timelines::stop(kLayout, "showStart");
  }
}

void RaffleDialog::onTimeLight(float) {
  ++light_;
  for (int lamp = 0; lamp < kLamps; ++lamp) {
    showPicture(get("Image_14_{}", lamp),
                FileString::fill("RaffleDialog_%d.png", {(lamp + light_) % kLampColors + 1}));
  }
}

void RaffleDialog::play() {
  if (RaffleHelper::share()->getLottery() < RaffleHelper::kTicketsAPlay) {
    PopDialog::createOk(FileString::getStringByID(kTooFewTicketsText));
    return;
  }
  if (stake() == 0) return PopDialog::say(text::kNotEnoughGold);
  gold_ = 0;
  ask(RaffleRequest{stake()});
}

void RaffleDialog::drawn(const RaffleAnswer& answer) {
  gold_ = answer.gold;
  start(answer.result);
}

void RaffleDialog::start(int sector) {
  constexpr float kTurns = 3600;  // degrees to turn before coming to rest
  constexpr float kLongest = 7;   // s
  sector_ = sector;
  updateLotteryNum();
  showStartBtn(false);
  Widget* result = get("result");
  result->stopAllActions();
  result->setVisible(false);
  get("Label_Sum")->setVisible(false);

  Widget* hand = get("ZhiZhen");
  Widget* wheel = get("ZhuanPan");
  resetRotation(hand);
  resetRotation(wheel);
  float rest = Random::below(3600) / 10.0f;
  float handTime = kLongest;
  float wheelTime = 5 + Random::below(2000) / 1000.0f;
  if (Random::below(100) >= 50) std::swap(handTime, wheelTime);
  auto turnTo = [](Widget* widget, float seconds, float angle) {
    widget->run(easeSineOut(rotateBy(seconds, angle - widget->rotation())));
  };
  turnTo(hand, handTime, rest + kTurns);
  turnTo(wheel, wheelTime, rest - stopAngle(sector) - kTurns);
  Scheduler::once({this, &RaffleDialog::updateStop}, kLongest + 0.5f);
  SoundHelper::sharedEngine()->playEffect(kTurning);
}

void RaffleDialog::onTimePlaySound2(float) {
  Scheduler::stop({this, &RaffleDialog::onTimePlaySound2});
  SoundHelper::sharedEngine()->playEffect(kTurning, true);
}

void RaffleDialog::onTimePlaySound3(float) {
  Scheduler::stop({this, &RaffleDialog::onTimePlaySound3});
  SoundHelper::sharedEngine()->stopEffect(kTurning);
}

void RaffleDialog::updateStop(float) {
  int result = sector_ % kResults;
  SoundHelper* sound = SoundHelper::sharedEngine();
  sound->playEffect(result == kLost ? kLoss : kWin);
  sound->playEffect(result == kLost ? kLossVoice : kWinVoice);
  if (result == kSkills) {
    get("Image_22")->setVisible(true);
    Timelines::play(kLayout, "getSkill", {this, &RaffleDialog::getSkillEnd});
  }
  score_ += gold_;
  updateBetGoldNum();
  showSum();
  showStartBtn(true);
  Touches::endQuickTaps(Touches::kUnasked);  // one more tap would stake half the player's gold again

  Widget* light = get("result");
  light->setRotation(kSectorAngle * (sector_ + 0.5f));
  light->setVisible(true);
  light->run(forever(blink(0.5f, 1)));
  GameScoreProxy::share()->flyScore(GameScoreProxy::ownScore(), gold_, true);
  notice::UpdateServerScore.post(g_GlobalUnits.chair);
  if (SocketSink::g_pSocketSink) SocketSink::g_pSocketSink->UpdateFreeFlag();
}

void RaffleDialog::showSum() {
  if (gold_ == 0) return;
  Widget* sum = get("Label_Sum");
  write(sum, (gold_ > 0 ? "+" : "-") + grouped(std::abs(gold_)));
  sum->setVisible(true);
  Timelines::play(kLayout, "showSum");
}

void RaffleDialog::getSkillEnd() {
  get("Image_22")->setVisible(false);
}

#include "sidegames/unused/fishmarket/SmallGameYanghelper.h"

#include "engine/base/Random.h"
#include "server/ServerConfig.h"
#include "sidegames/unused/fishmarket/SellFishHelper.h"

using engine::Random;

namespace {

constexpr int64_t kBonus = 50000;     // gold for each shark
constexpr int64_t kRelivePrice = 50;  // for each shark; each won round doubles it

// A rate above 0 is the percentage of rounds that are lost at once, one below 0 that of rounds won at once.
// All other rounds are a fair toss.
bool isWon(int rate) {
  int drawn = Random::below(100);
  if (rate >= 0 && drawn < rate) return false;
  if (rate < 0 && drawn < -rate) return true;
  return Random::below(100) < 50;
}

}  // namespace

SmallGameYanghelper* SmallGameYanghelper::share() {
  static auto* helper = new SmallGameYanghelper;
  return helper;
}

bool SmallGameYanghelper::startGame(int sharks) {
  if (SellFishHelper::share()->subShayu(sharks) == 0) return false;
  status_ = Status::kPlaying;
  stake_ = sharks;
  step_ = 0;
  return true;
}

bool SmallGameYanghelper::play() {
  if (status_ != Status::kPlaying || step_ >= kRounds) return false;
  if (!isWon(ServerConfig::share()->getMiniGameCfg().YangRate[step_])) {
    status_ = Status::kLost;
    return false;
  }
  ++step_;
  return true;
}

int64_t SmallGameYanghelper::getScore() const {
  return (int64_t{stake_} * SellFishHelper::kSharkPrice) << step_;
}

int64_t SmallGameYanghelper::receiveScore() {
  if (status_ != Status::kPlaying) return 0;
  status_ = Status::kIdle;
  return getScore() + (step_ == kRounds ? getAllPassScore() : 0);
}

int64_t SmallGameYanghelper::getAllPassScore() const {
  return kBonus * stake_;
}

int64_t SmallGameYanghelper::getReliveDem() const {
  return status_ == Status::kLost ? (kRelivePrice * stake_) << step_ : 0;
}

bool SmallGameYanghelper::relive() {
  if (status_ != Status::kLost) return false;
  status_ = Status::kPlaying;
  return true;
}

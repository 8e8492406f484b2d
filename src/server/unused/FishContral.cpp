#include "server/unused/FishContral.h"

#include <algorithm>
#include <array>

#include "core/DateHelper.h"
#include "core/config/ReadIniHelper.h"
#include "core/saved/LocalDataHelper.h"
#include "engine/base/Random.h"
#include "server/Features.h"
#include "server/FishesManageServer.h"
#include "server/ServerConfig.h"

namespace {

constexpr int64_t kThousandths = 1000;
constexpr const char* kBar = "|";

// Adds in single precision, so that the sums are the same as in ledgers that are stored already.
int64_t plus(int64_t account, float amount) {
  return static_cast<int64_t>(account + amount * kThousandths);
}

// The numbers of the stored forms, in their order.
auto ledgerOf(auto& accumulate, auto& status, auto& house) {
  auto& accounts = accumulate.accounts;
  return std::array{&accounts[0],     &accounts[1],     &accounts[2],    &accounts[3],     &status.lastStep,
                    &status.nextStep, &status.openStep, &house.pools[0], &house.pools[1],  &house.pools[2],
                    &status.scope,    &status.sent,     &status.dayTime, &accumulate.play, &accumulate.win,
                    &house.pools[3],  &status.dayLimit};
}
auto stepsOf(auto& status) {
  return std::array{&status.lastStep, &status.nextStep, &status.openStep};
}

std::string joined(const auto& numbers) {
  std::string text;
  for (const int64_t* number : numbers) {
    if (!text.empty()) text += kBar;
    text += std::to_string(*number);
  }
  return text;
}

void readInto(const auto& numbers, const std::string& text) {
  constexpr int64_t kMost = 1'000'000'000'000'000'000;  // leaves room for what a game adds
  RecordText fields(text, kBar);
  for (int64_t* number : numbers) *number = std::clamp(fields.strtokToLongLong(), -kMost, kMost);
}

}  // namespace

void FishContral::init(ServerConfig* config) {
  config_ = config;
  house_ = &config->getHouseCfg();
  status_ = {};
  LoadAccumulate();
}

void FishContral::LoadAccumulate() {
  accumulate_ = {};
  if (!CharToAccumulate(accumulate_, status_, *house_, LocalDataHelper::getAccumulate())) {
    accumulate_.accounts[0] = getBigFishCfg().InitCLeanScore * kThousandths;
    status_.nextStep = randStep();
    for (int pool = 0; pool < 4; ++pool) house_->pools[pool] = house_->InitHouse[pool] * kThousandths;
    WriteAccumulate();
  }
  CheckAndChangeDayLimit();
}

void FishContral::WriteAccumulate() {
  LocalDataHelper::setAccumulate(AccumulateToChar(accumulate_, status_, *house_));
}

bool FishContral::CheckAndChangeDayLimit() {
  if (DateHelper::CheckSameDate(status_.dayTime)) return false;
  const int32_t* limits = getBigFishCfg().DayLimitScore;
  status_.dayLimit = FishSpace::RandInt(limits[0], limits[1]);
  status_.dayTime = DateHelper::now();
  status_.scope = status_.dayLimit + Features::share().paidADay();
  WriteAccumulate();
  return true;
}

void FishContral::shotScore(uint16_t cannon) {
  addHouse(cannon);
  changeUserStep();
  accumulate_.accounts[2] += kThousandths;
  accumulate_.accounts[3] += kThousandths;
  accumulate_.play += cannon;
}

void FishContral::addHouse(uint16_t cannon) {
  for (int pool = 0; pool < 4; ++pool)
    house_->pools[pool] = plus(house_->pools[pool], house_->fees[pool] * cannon);
}

void FishContral::addHouse(float amount, uint8_t pool) {
  if (pool < 4) house_->pools[pool] = plus(house_->pools[pool], amount);
}

bool FishContral::checkHouse(int amount, uint8_t pool) const {
  return pool < 4 && house_->pools[pool] >= amount * kThousandths;
}

void FishContral::subHouse(int amount, uint8_t pool) {
  if (pool < 4) house_->pools[pool] -= amount * kThousandths;
}

void FishContral::taskFinish(int amount, uint8_t pool) {
  if ((pool == 0 || pool == 2) && checkHouse(amount, pool)) subHouse(amount, pool);
}

void FishContral::doubleFishDead(int amount) {
  if (checkHouse(amount / 2, 1)) subHouse(amount / 2, 1);
}

uint8_t FishContral::GetHouse(uint8_t kind) {
  switch (kind) {
    case 0:
    case 5:
      return 2;
    case 2:
      return 1;
    case 24:
      return 3;
    case 1:
    case 3:
    case 4:
    case 10:
    case 14:
    case 15:
    case 16:
    case 17:
    case 18:
    case 20:
    case 21:
    case 22:
      return 0;
    default:
      return 255;
  }
}

void FishContral::addAcc(float amount, uint8_t number) {
  operateAcc(amount, number, emAcc::add);
}

void FishContral::subAcc(int amount, uint8_t number) {
  if (number < 4) accumulate_.accounts[number] -= amount * kThousandths;
}

bool FishContral::checkAcc(int amount, uint8_t number) const {
  return number < 4 &&
         static_cast<float>(amount * kThousandths) <= static_cast<float>(accumulate_.accounts[number]);
}

void FishContral::clearAcc(uint8_t number) {
  operateAcc(0, number, emAcc::clear);
}

int64_t FishContral::getAcc(uint8_t number) const {
  return number < 4 ? accumulate_.accounts[number] / kThousandths : 0;
}

bool FishContral::operateAcc(float amount, uint8_t number, emAcc mode) {
  return number < 4 && operateAcc2(amount, accumulate_.accounts[number], mode);
}

bool FishContral::operateAcc2(float amount, int64_t& account, emAcc mode) {
  switch (mode) {
    case emAcc::add:
      account = plus(account, amount);
      return true;
    case emAcc::subtract:
      account = plus(account, -amount);
      return true;
    case emAcc::check:
      return amount * kThousandths <= static_cast<float>(account);
    case emAcc::clear:
      account = 0;
      return true;
  }
  return false;
}

int64_t FishContral::getPearlMulity() const {
  int gemRate = GetSysCfg().GemRate;
  return gemRate == 0 ? 0 : getHitChestAcc() / gemRate;
}

float FishContral::GetPumpP(uint8_t room) const {
  float rest = 1 - (room <= 29 ? GetSysCfg().SysFee[room] : 0);
  for (float fee : house_->fees) rest -= fee;
  return rest;
}

float FishContral::GetLastP(uint16_t multiple, uint16_t cannon, bool flag, uint8_t room) const {
  const BigFishConfig& bigFish = getBigFishCfg();
  if (multiple >= bigFish.AddBigFishLife && checkBigFishOpen(int64_t{multiple} * cannon)) {
    return 1 + bigFish.AddRateRate / 100.0f;
  }
  return flag ? 0 : GetPumpP(room);
}

float FishContral::GetPearlPump(uint16_t amount) const {
  const uint16_t* pump = GetSysCfg().PearlPump;
  return amount == 10000 ? 1 - pump[1] / 100.0f : 1 - (amount / 10000.0f) * pump[0] / 100.0f;
}

bool FishContral::checkBigFishOpen(int64_t value) const {
  if (accumulate_.accounts[0] / -kThousandths < value) return false;
  if (status_.scope < status_.sent + value) return false;
  int64_t shots = getAcc(2);
  if (shots >= getBigFishCfg().InitSendScope[0]) return true;
  return shots < status_.nextStep && shots >= status_.openStep;
}

void FishContral::changeUserStep() {
  if (getAcc(2) < status_.nextStep) return;
  const BigFishConfig& bigFish = getBigFishCfg();
  status_.lastStep = status_.nextStep;
  status_.openStep = static_cast<int64_t>(status_.nextStep * (1 + bigFish.SendOpenRate));
  status_.nextStep *= bigFish.NextScopeRate;
}

int FishContral::randStep() const {
  const int32_t* scope = getBigFishCfg().InitSendScope;
  return scope[0] + engine::Random::below(scope[1] - scope[0]);
}

SystemConfig& FishContral::GetSysCfg() const {
  return config_->getSysCfg();
}

BigFishConfig& FishContral::getBigFishCfg() const {
  return config_->getBigFishCfg();
}

std::string FishContral::AccumulateToChar(const Accumulate& accumulate, const UserFishStatus& status,
                                          const HouseConfig& house) {
  return joined(ledgerOf(accumulate, status, house));
}

bool FishContral::CharToAccumulate(Accumulate& accumulate, UserFishStatus& status, HouseConfig& house,
                                   const std::string& text) {
  if (text.empty()) return false;
  readInto(ledgerOf(accumulate, status, house), text);
  if (status.dayLimit == 0) status.dayLimit = status.scope;
  return true;
}

std::string FishContral::StepToChar(const UserFishStatus& status) {
  return joined(stepsOf(status));
}

bool FishContral::CharToStep(UserFishStatus& status, const std::string& text) {
  if (std::count(text.begin(), text.end(), *kBar) != 2) return false;
  readInto(stepsOf(status), text);
  return true;
}

#include "server/player/UserScoreHelper.h"

#include <algorithm>
#include <cstdlib>
#include <vector>

#include "core/config/Settings.h"
#include "core/saved/LocalDataHelper.h"
#include "core/saved/Md5.h"
#include "engine/base/Log.h"
#include "server/FishesManageServer.h"
#include "server/ServerConfig.h"
#include "server/player/Debts.h"
#include "server/player/UserClassHelper.h"

namespace {

constexpr int64_t kMost = UserScoreStatus::kMost;
constexpr size_t kFewestNumbers = 5;  // a stored record with fewer is damaged
constexpr const char* kDamagedKey = "__DATA_SIGN_USERSCORESTATUS_DAMAGED__";

// The numbers at the start of a text, with bars between them, up to the first thing that isn't one.
std::vector<int64_t> numbersOf(const std::string& text) {
  std::vector<int64_t> numbers;
  const char* next = text.c_str();
  while (true) {
    char* end = nullptr;
    int64_t number = std::strtoll(next, &end, 10);
    if (end == next) return numbers;
    numbers.push_back(number);
    if (*end != '|') return numbers;
    next = end + 1;
  }
}

UserScoreStatus firstStart() {
  ServerConfig::share()->loadcfg(false);
  UserScoreStatus status;
  status.lScore = ServerConfig::sharedCfg().InitUserScore;
  status.lPearl = ServerConfig::sharedCfg().InitUserGem;
  status.wMaxCannon = FishSpace::FishesManageServer::kMaxFreeCannon;
  status.wCannon = 1;
  return status;
}

void repair(UserScoreStatus& status) {
  status.lScore = std::clamp<int64_t>(status.lScore, 0, kMost);
  status.lExperience = std::clamp<int64_t>(status.lExperience, 0, kMost);
  status.lPearl = std::clamp<int64_t>(status.lPearl, 0, kMost);
  status.iPayMoney = std::max(status.iPayMoney, 0);
  status.iPayMoneyTotal = std::max(status.iPayMoneyTotal, 0);
  if (status.iPayMoneyMoved != 1) {
    status.iPayMoneyTotal = status.iPayMoney;
    status.iPayMoneyMoved = 1;
  }
  if (status.wMaxCannon == 0) status.wMaxCannon = FishSpace::FishesManageServer::kMaxFreeCannon;
  status.wCannon = std::clamp<uint16_t>(status.wCannon, 1, FishSpace::FishesManageServer::kMaxFreeCannon);
}

}  // namespace

int64_t ownGold() {
  return FishSpace::FishesManageServer::share(true)->getRealScore();
}

UserScoreHelper* UserScoreHelper::share() {
  static UserScoreHelper* instance = nullptr;
  if (!instance) {
    instance = new UserScoreHelper;
    instance->load();
  }
  return instance;
}

void UserScoreHelper::load() {
  std::string text = LocalDataHelper::GetUserScore();
  me_ = {};
  if (CharToUserScore(me_, text)) {
    repair(me_);
  } else {
    if (!text.empty()) {
      engine::Log::warning("the score record is damaged; it is kept as %s", kDamagedKey);
      LocalDataHelper::setObject(kDamagedKey, text);
    }
    me_ = firstStart();
  }
  if (me_.lExperience >= 1) LocalDataHelper::SaveGuide();
  me_.lScore = std::min(me_.lScore + Debts::settle(), kMost);
  write();
  UserClassHelper::share()->setLastClass(me_.lScore);
  Sign();
}

bool UserScoreHelper::save() {
  if (!CheckSign() || !ServerConfig::share()->checkSign()) return false;
  me_.lScoreSinceSave = 0;
  write();
  return true;
}

void UserScoreHelper::write() {
  LocalDataHelper::SaveUserScore(UserScoreToChar(me_));
  Debts::save();
}

void UserScoreHelper::Sign() {
  me_.szSign = GetSignStr();
}

bool UserScoreHelper::CheckSign() const {
  return me_.szSign == GetSignStr();
}

const std::string& UserScoreHelper::GetSignStr() const {
  SignedValues values = {~me_.lScore, ~me_.lExperience, ~me_.lPearl, ~int64_t{me_.wMaxCannon}};
  if (values != signedValues_ || sign_.empty()) {
    static const std::string salt = Settings::text("data.salt");
    sign_ = md5_str(std::to_string(me_.lScore) + '|' + std::to_string(me_.lExperience) + '|' +
                    std::to_string(me_.lPearl) + '|' + std::to_string(me_.wMaxCannon) + salt);
    signedValues_ = values;
  }
  return sign_;
}

UserScoreStatus* UserScoreHelper::getOtherUserScore(uint16_t chair) {
  return chair < seats_.size() ? &seats_[chair] : nullptr;
}

std::string UserScoreHelper::UserScoreToChar(const UserScoreStatus& status) {
  std::string text;
  for (int64_t number :
       {status.lScore, status.lExperience, status.lPearl, int64_t{status.wMaxCannon}, int64_t{status.wCannon},
        int64_t{status.iPayMoney}, int64_t{status.iPayMoneyTotal}, int64_t{status.iPayMoneyMoved}}) {
    if (!text.empty()) text += '|';
    text += std::to_string(number);
  }
  return text;
}

bool UserScoreHelper::CharToUserScore(UserScoreStatus& status, const std::string& text) {
  std::vector<int64_t> numbers = numbersOf(text);
  if (numbers.size() < kFewestNumbers) return false;
  numbers.resize(8);
  status.lScore = numbers[0];
  status.lExperience = numbers[1];
  status.lPearl = numbers[2];
  status.wMaxCannon = static_cast<uint16_t>(numbers[3]);
  status.wCannon = static_cast<uint16_t>(numbers[4]);
  status.iPayMoney = static_cast<int32_t>(numbers[5]);
  status.iPayMoneyTotal = static_cast<int32_t>(numbers[6]);
  status.iPayMoneyMoved = static_cast<int32_t>(numbers[7]);
  return true;
}

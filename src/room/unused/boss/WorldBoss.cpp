#include "room/unused/boss/WorldBoss.h"

#include <algorithm>

#include "app/bridge/JniSink.h"
#include "core/config/Settings.h"
#include "core/saved/Json.h"
#include "core/saved/SavedFiles.h"
#include "core/texts/FileString.h"
#include "progression/profile/UserInfoHelper.h"
#include "progression/vip/CannonWardrobe.h"
#include "progression/vip/VipLevelHelper.h"
#include "rewards/prizes/Prizes.h"
#include "ui/LoadDialog.h"
#include "ui/PopDialog.h"

namespace {

constexpr int kNoAnswerText = 128;

// The service's numbers for the kinds of prizes.
constexpr int kPrestige = 6;
constexpr int kGold = 8;

Json::Value player() {
  Json::Value body;
  body["userId"] = JniSink::share()->getIDFA();
  return body;
}

Json::Value playerOfEdition() {
  Json::Value body = player();
  body["channelId"] = FileString::getChannelByFile();
  return body;
}

// No prize when the type is unknown.
SeaPrizeInfo prizeIn(const Json::Value& record) {
  int type = json::number32(record, "propType");
  int count = std::max(json::number32(record, "propNumber"), 0);
  if (type == kGold) return {kGoldPrize, count};
  if (type == kPrestige) return {kPrestigePrize, count};
  return {};
}

std::vector<WorldBoss::Prize> prizesIn(const Json::Value& data) {
  std::vector<WorldBoss::Prize> prizes;
  for (const Json::Value& record : json::list(data, "dataList")) {
    prizes.push_back(
        {prizeIn(record), json::number32(record, "awardType"), json::number32(record, "hurtSum")});
  }
  return prizes;
}

}  // namespace

WorldBoss* WorldBoss::share() {
  static auto* boss = new WorldBoss;
  return boss;
}

WorldBoss::WorldBoss() : file_(saved::kWorldBoss, {{"m_icreatUserInfo", &m_icreatUserInfo}}) {
  file_.load();
}

// --- What the service would be asked ---

void WorldBoss::prepare(Question question, const std::string& path, const Json::Value& body) {
  states_[question] = kAsked;
  request_ = Settings::text("web.bossBase") + path;
  if (!body.isNull()) request_ += '\n' + json::write(body);
}

void WorldBoss::RequestcreatUserInfo() {
  UserInfoHelper* user = UserInfoHelper::share();
  Json::Value body = playerOfEdition();
  body["nickname"] = user->GetNickName();
  body["avatar"] = user->look();
  body["vipLevel"] = VipLevelHelper::share()->getVipLevel();
  prepare(kUser, "/userInfo/addUserInfo", body);
}

void WorldBoss::RequestinitBossGameInfo() {
  prepare(kBoss, "/boss/current/info");
}

void WorldBoss::RequestBossGameLife() {
  prepare(kLife, "/boss/current/hp");
}

void WorldBoss::RequestBossGameKillUser() {
  prepare(kKiller, "/bossKill/bossKillRankAward");
}

void WorldBoss::RequestBossGameKillPrize() {
  prepare(kKillPrizes, "/receiver/getBossKillAwardList", playerOfEdition());
}

void WorldBoss::RequestSinglePrize() {
  prepare(kHurtPrizes, "/userHurt/personalHurtAwardType", player());
}

void WorldBoss::RequestGetBossPrize(int awardType) {
  Json::Value body = playerOfEdition();
  body["awardType"] = awardType;
  prepare(kTakeKillPrize, "/receiver/reveiceBossKillAward", body);
}

void WorldBoss::RequestGetSingleHurtPrize() {
  constexpr int kForDamage = 4;
  Json::Value body = playerOfEdition();
  body["awardType"] = kForDamage;
  prepare(kTakeHurtPrize, "/receiver/getPersonalHurtAward", body);
}

void WorldBoss::RequestaddBossGameGun() {
  constexpr int kGunKinds = 25;
  Json::Value body = player();
  body["batteryIds"] = Json::arrayValue;
  for (int id = 0; id < kGunKinds; ++id) {
    if (CannonWardrobe::share()->GetIsHaveNewGun(id)) body["batteryIds"].append(id);
  }
  prepare(kGuns, "/playerBattery/addPlayerBattery", body);
}

void WorldBoss::RequestBossGameShoot(const std::vector<BossGameShootInfo>& matches) {
  int damage = 0;
  int ordinal = 0;
  for (const BossGameShootInfo& match : matches) damage += BossPlan::damage(match.skill, ++ordinal);
  Json::Value body = player();
  body["batteryHurt"] = damage;
  body["batteryId"] = 0;
  prepare(kShoot, "/boss/attack/world", body);
}

// --- What it answers ---

void WorldBoss::CallBackAsyncHttpRes(const std::string& data, const std::string&, int question, int code) {
  constexpr int kSucceeded = 200;
  constexpr int kFailed = 400;
  if (code != 0) {
    if (question == kLife) return;  // it is asked for again and again
    LoadDialog::removeLoadLayer();
    PopDialog::say(kNoAnswerText);
    return;
  }
  Json::Value answer = json::parse(data);
  if (!answer.isObject()) return;
  states_[question] = kRefused;
  int result = json::number32(answer, "code");
  if (result == kFailed) PopDialog::createSimpleMsg(json::text(answer, "msg"));
  if (result == kSucceeded) {
    states_[question] = kAnswered;
    succeeded(question, answer);
  }
  notice::WorldBossAnswered.post(question);
}

void WorldBoss::succeeded(int question, const Json::Value& answer) {
  const Json::Value& data = answer["data"];
  switch (question) {
    case kUser:
      m_icreatUserInfo = kAnswered;
      return file_.save();
    case kBoss:
      return initBossGameInfo(data);
    case kLife:
      boss_.hp = json::number32(answer, "data", boss_.hp);
      return;
    case kKiller:
      return BossGameKillUser(data);
    case kKillPrizes:
      return BossGameKillPrize(data);
    case kHurtPrizes:
      return SinglePrize(data);
    case kTakeKillPrize:
      return GetBossPrize(json::number32(answer, "data", -1));
    case kTakeHurtPrize:
      return GetSingleHurtPrize();
    case kShoot:
      return FinishBossGameShoot(data);
  }
}

void WorldBoss::initBossGameInfo(const Json::Value& data) {
  boss_.id = json::number32(data, "id");
  boss_.maxHp = json::number32(data, "maxHp");
  boss_.bossType = json::number32(data, "bossType");
  boss_.createTime = json::text(data, "createTime");
  boss_.endTime = json::text(data, "endTime");
}

void WorldBoss::BossGameKillUser(const Json::Value& data) {
  if (data.isNull()) return;  // the boss is still alive
  killer_ = {json::text(data, "nickName"), json::number32(data, "vipLevel"),
             json::number32(data, "channelId"), json::number32(data, "avatar")};
}

void WorldBoss::BossGameKillPrize(const Json::Value& data) {
  lastKilled_ = json::number32(data, "bossId");
  killPrizeTaken_ = {json::number32(data, "isAwardKill") != 0, json::number32(data, "isAwardChannel") != 0,
                     json::number32(data, "isAwardBossEnd") != 0};
  killPrizes_ = prizesIn(data);
}

void WorldBoss::SinglePrize(const Json::Value& data) {
  hurtPrizeTaken_ = json::number32(data, "isRPersonalHurtAward") != 0;
  hurtPrizes_ = prizesIn(data);
}

// Gives the prizes of that type only once, however often the service grants them.
void WorldBoss::GetBossPrize(int awardType) {
  if (awardType < 0 || awardType >= static_cast<int>(killPrizeTaken_.size())) return;
  if (killPrizeTaken_[awardType]) return;
  killPrizeTaken_[awardType] = true;
  SeaPrizes won;
  for (const Prize& each : killPrizes_) {
    if (each.awardType == awardType) won.push_back(each.prize);
  }
  Prizes::give(won);
}

void WorldBoss::GetSingleHurtPrize() {
  if (hurtPrizeTaken_) return;
  hurtPrizeTaken_ = true;
  SeaPrizes won;
  for (const Prize& each : hurtPrizes_) won.push_back(each.prize);
  Prizes::give(won);
}

void WorldBoss::FinishBossGameShoot(const Json::Value& data) {
  boss_.hp = json::number32(data, "hp", boss_.hp);
  SeaPrizeInfo found = prizeIn(data);
  if (found.type == kPrestigePrize) Prizes::give({found});
  if (boss_.hp <= 0) notice::PopBossGamePrize.post();
}

// --- What is known ---

WorldBoss::State WorldBoss::stateOf(Question question) const {
  auto state = states_.find(question);
  return state == states_.end() ? kAsked : state->second;
}

bool WorldBoss::GetIsBossPrize(int awardType) const {
  return awardType >= 0 && awardType < static_cast<int>(killPrizeTaken_.size()) && killPrizeTaken_[awardType];
}

bool WorldBoss::IsShowPrizeRedPoint() const {
  return !hurtPrizeTaken_ ||
         std::find(killPrizeTaken_.begin(), killPrizeTaken_.end(), false) != killPrizeTaken_.end();
}

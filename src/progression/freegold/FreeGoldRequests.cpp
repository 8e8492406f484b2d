#include "progression/freegold/FreeGoldRequests.h"

#include "core/Notices.h"
#include "core/texts/FileString.h"
#include "progression/bag/SkillPropHelper.h"
#include "progression/freegold/FirstAidHelper.h"
#include "progression/freegold/MorrowPurseHelper.h"
#include "progression/freegold/TimeBagHelper.h"
#include "progression/medals/MedalLevelHelper.h"
#include "progression/newplayer/NewPlayerActiveHelper.h"
#include "progression/vip/VipLevelHelper.h"
#include "server/FishesManageServer.h"
#include "server/LobbyMessages.h"
#include "server/PanStatisticsHelper.h"
#include "server/Requests.h"
#include "server/ServerConfig.h"

namespace {

constexpr int kNotPoorText = 134;

// In the usage counters.
constexpr int kReliefUse = 1103;
constexpr int kPurseUse = 1107;

FishSpace::FishesManageServer* server() {
  return FishSpace::FishesManageServer::share(true);
}

int reliefGold(const ReliefRequest& request, std::string& text) {
  int gold = 0;
  text = FirstAidHelper::share()->receive(gold);
  gold *= VipLevelHelper::share()->GetVipReceiveFirstMultiple();
  bool film = request.film == 1 && ServerConfig::share()->GetChannelCfg().bAdvertising_NEW == 1;
  return film ? 2 * gold : gold;
}

void giveRelief(const ReliefRequest& request) {
  std::string text;
  ReliefAnswer answer;
  answer.kind = request.kind;
  if (request.kind == ReliefRequest::kInRoom || FirstAidHelper::isPoor()) {
    answer.gold = reliefGold(request, text);
    if (answer.gold > 0) {
      server()->UpdateServerScore(answer.gold, true);
      MedalLevelHelper::share()->checkMedal(Medal::kRelief, 1);
      NewPlayerActiveHelper::share()->CheckNewPayerTask(NewPlayerTask::kRelief, 1);
      PanStatisticsHelper::share()->useFunction(kReliefUse, answer.gold);
      notice::GetFreeScoreOver.post();
    }
  } else {
    text = FileString::getStringByID(kNotPoorText);
  }
  answer.text = text.c_str();
  server()->sendLobbyData(LobbyAnswer::Relief, &answer, sizeof answer);
  server()->lowerCannonToGold();
}

void openTimedBag(const int32_t& doubled) {
  int32_t gold = TimeBagHelper::share()->GetCurrentBagScore() * (doubled == 1 ? 2 : 1);
  if (gold == 0) return;  // today's bags are all taken
  TimeBagHelper::share()->SaveGetBagTimes();
  server()->UpdateServerScore(gold, true);
  server()->sendLobbyData(LobbyAnswer::TimedBag, &gold, sizeof gold);
  MedalLevelHelper::share()->checkMedal(Medal::kTimedBag, 1);
  NewPlayerActiveHelper::share()->CheckNewPayerTask(NewPlayerTask::kTimedBag, 1);
}

void OnGetMorrowPursePrize() {
  MorrowPurseHelper* purse = MorrowPurseHelper::share();
  if (!purse->IsGetMorrowPurseScore()) return;
  int32_t gold = purse->GetMorrowPurseScore();
  purse->RestMorrowPurse();
  server()->UpdateServerScore(gold, true);
  PanStatisticsHelper::share()->useFunction(kPurseUse, gold);
  server()->sendLobbyData(LobbyAnswer::MorrowPurse, &gold, sizeof gold);
  MedalLevelHelper::share()->checkMedal(Medal::kMorrowPurse, 1);
}

// A film was watched in the lobby.
void OnAdvertisingGetPrize(const PrizeRecord& prize) {
  if (prize.count <= 0) return;
  if (prize.type >= 3 && prize.type <= 6) server()->UpdateServerScore(prize.count, true);
  if (prize.type == 17) SkillPropHelper::share()->AddSkillPackge(prize.count);
  if (prize.type == 26) SkillPropHelper::share()->AddProp(19, prize.count);
  if (prize.type == 27) SkillPropHelper::share()->AddProp(20, prize.count);
}

}  // namespace

void FreeGold::registerFeature() {
  Requests& lobby = Requests::lobby();
  lobby.answer<ReliefRequest>(LobbyRequest::Relief, giveRelief);
  lobby.answer<int32_t>(LobbyRequest::TimedBag, openTimedBag);
  lobby.answer<PrizeRecord>(LobbyRequest::AdvertPrize, OnAdvertisingGetPrize);
  Requests::room().answer(GameRequest::CollectPurse, OnGetMorrowPursePrize);
}

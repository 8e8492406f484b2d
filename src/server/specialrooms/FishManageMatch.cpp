#include "server/specialrooms/FishManageMatch.h"

#include "core/CGlobalUnits.h"
#include "server/Features.h"
#include "server/PanStatisticsHelper.h"
#include "server/Requests.h"
#include "server/Talk.h"
#include "server/payout/NetJudge.h"
#include "server/sea/FishBase.h"
#include "server/sea/FishTask.h"
#include "server/specialrooms/MatchHelper.h"

namespace FishSpace {

namespace {

constexpr float kRivalRate = 1.1f;
constexpr int kStatisticsOfMatches = 200;  // + the room

// The cannon grows as the bullets run out.
struct CannonStep {
  int bullets;  // with that many left, or fewer
  uint16_t cannon;
};
constexpr CannonStep kCannonSteps[] = {{200, 30}, {400, 20}};

// Judges a net of the match room.
class MatchJudge : public NetJudge {
 public:
  using NetJudge::NetJudge;

 private:
  bool isCaught(const FishBase& fish, int value) override {
    if (value <= 0) return false;
    int draw = RandInt(0, 9999);
    float rate = impact_.chair == g_GlobalUnits.chair ? MatchHelper::share()->getRate() : kRivalRate;
    int chance = fish.kind == FishTask::kCardFish ? 0 : NetJudge::chance(rate, impact_.count, value);
    if (impact_.doubled) chance /= 2;
    return draw < chance;
  }

  void settle() override {
    if (result_.count == 0) return;
    MatchHelper::share()->addScore(impact_.chair, total_);
    sendResult();
  }
};

}  // namespace

FishManageMatch* FishManageMatch::g_pFishManageMatch = nullptr;

FishManageMatch* FishManageMatch::share() {
  if (!g_pFishManageMatch) g_pFishManageMatch = new FishManageMatch;
  return g_pFishManageMatch;
}

void FishManageMatch::OnGameMsgShotReq(const ShotRecord& request) {
  MatchHelper* match = MatchHelper::share();
  uint16_t chair = request.chair;
  if (match->getBulletCount(chair) < 1) return;
  if (!server().AddShot(chair, request.shotId, request.cannon, request.doubled)) return;
  match->subBullet(chair, 1);
  for (const CannonStep& step : kCannonSteps) {
    if (match->getBulletCount(chair) > step.bullets) continue;
    if (getCannon(chair) != step.cannon) server().OnChangeCannon(chair, step.cannon);
    break;
  }
  sendData(GameAnswer::ShotEcho, &request, sizeof request);
}

void FishManageMatch::CallBackJudgeFishInNetFromClient(const FishesManageServer::Shot& shot,
                                                       const std::vector<FishBase*>& fish, int count) {
  Impact impact;
  impact.chair = shot.chair;
  impact.shotId = shot.shotId;
  impact.cannon = shot.value();
  impact.doubled = shot.doubled;
  impact.count = count;
  MatchJudge(server(), impact).judge(fish);
}

void FishManageMatch::registerRequests() {
  Requests::lobby().answer<MatchEntryRecord>([](const MatchEntryRecord& entry, const Request& request) {
    share()->enter(entry, request.chair == kOwnChair ? g_GlobalUnits.chair : request.chair);
  });
  Requests::lobby().answer<MatchSettlement>([] { share()->payWinner(); });
}

void FishManageMatch::enter(const MatchEntryRecord& entry, uint16_t chair) {
  if (!MatchHelper::getEnrollInfo(entry.room) || entry.fee < 0 || server().getRealScore() < entry.fee) return;
  if (MatchHelper::share()->isEnrolled()) return;
  MatchHelper::share()->enroll();
  server().addScore(chair, -static_cast<int64_t>(entry.fee));
  PanStatisticsHelper::share()->addScore(kStatisticsOfMatches + entry.room, -entry.fee);
  MatchHelper::share()->subBuffer(entry.fee);
  Features::share().matchEntered(entry.room);
}

void FishManageMatch::payWinner() {
  int rank = 0;
  int64_t prize = 0;
  int cut = 0;  // per cent that are kept back
  int feat = 0;
  MatchHelper* match = MatchHelper::share();
  if (!match->takePrize() || !match->getResult(rank, prize, cut, feat)) return;
  int amount = static_cast<int>(prize - prize * cut / 100);
  server().addScore(g_GlobalUnits.chair, amount);
  PanStatisticsHelper::share()->addScore(kStatisticsOfMatches + match->getRoom(), amount);
  Features::share().matchEnded(match->getRoom(), rank, feat);
  match->addBuffer(amount);
}

}  // namespace FishSpace

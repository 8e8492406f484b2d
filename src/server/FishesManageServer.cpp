#include "server/FishesManageServer.h"

#include <algorithm>
#include <tuple>
#include <type_traits>

#include "core/CGlobalUnits.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "server/Features.h"
#include "server/Requests.h"
#include "server/ServerConfig.h"
#include "server/Talk.h"
#include "server/cannons/CannonRules.h"
#include "server/messages/FishCallback.h"
#include "server/payout/CGameLogic.h"
#include "server/payout/CardHand.h"
#include "server/payout/FishControlHelper.h"
#include "server/payout/NetJudge.h"
#include "server/player/UserScoreHelper.h"
#include "server/sea/FishBase.h"
#include "server/sea/FishConfInfo.h"
#include "server/sea/FishTask.h"
#include "server/sea/FishTollGate.h"
#include "server/sea/books/FishRandSwatch.h"
#include "server/sea/books/FishScript.h"
#include "server/specialrooms/FishManageBoss.h"
#include "server/specialrooms/FishManageMatch.h"
#include "server/specialrooms/MatchHelper.h"
#include "server/unused/FishContral.h"

namespace FishSpace {

namespace {

constexpr int kDoubleShotMs = 15000;

// The summed lives of the fish for which `counts` returns true.
template <class Counts>
int livesOf(const std::vector<FishBase*>& sea, Counts counts) {
  int64_t sum = 0;
  for (const FishBase* fish : sea) {
    if (fish->checkValid() && counts(*fish)) sum += fish->life;
  }
  return static_cast<int>(std::min<int64_t>(sum, INT32_MAX));
}

}  // namespace

FishesManageServer* FishesManageServer::m_pFishManage = nullptr;
bool FishesManageServer::m_bIsStart = false;

int RandInt(int a, int b) {
  if (b <= a) return b;
  int64_t high = engine::Random::next() & 0xFFFF;
  int64_t low = engine::Random::next() & 0xFFFF;
  return static_cast<int>(a + (high * 32768 + low) % (static_cast<int64_t>(b) - a + 1));
}

FishesManageServer* FishesManageServer::share(bool create) {
  if (!m_pFishManage && create) {
    ServerConfig::share()->loadcfg(false);
    // Set before the data is loaded: helpers that are created on the way call share() themselves.
    m_pFishManage = new FishesManageServer;
    m_pFishManage->LoadLocalData();
    // The ledger only keeps what earlier games have saved.
    m_pFishManage->ledger_ = std::make_unique<FishContral>();
    m_pFishManage->ledger_->init(ServerConfig::share());
    FishTask::share()->setServer(m_pFishManage);
  }
  return m_pFishManage;
}

void FishesManageServer::purge() {
  if (!m_pFishManage) return;
  m_pFishManage->Reset(0);
  m_pFishManage->releaseAll();
  FishConfInfo::reset();
  FishTask::share()->setServer(nullptr);
  delete std::exchange(m_pFishManage, nullptr);
}

FishesManageServer::FishesManageServer() {
  engine::Random::reseed(engine::Clock::now().seconds);
  SetTimer(kMinute, 60000, kForever);
  registerRequests();
}

FishesManageServer::~FishesManageServer() = default;

void FishesManageServer::loadCfg() {
  m_bIsStart = true;
  stage();
  engine::Random::reseed(engine::Clock::now().seconds);
  FishControlHelper::share()->init(ServerConfig::share());
  Features::share().roomOpened();
  SetTimer(kMinute, 60000, kForever);  // leaving a room has stopped this timer
  for (int chair = 0; chair < kSeats; ++chair) startDrift(chair);
}

void FishesManageServer::ShowStartNextTollGateID(int stageId, int swatch, int lineup, int first, int,
                                                 bool start) {
  ClearAllElement();
  minCannon_ = static_cast<uint16_t>(CannonRules::lowest());
  if (start) stage().SetNowTollGateInfo(stageId, swatch, lineup, FishTollGate::kLastReservedId, first);
}

void FishesManageServer::Update(int steps) {
  Update(steps, fixScreen_);
  if (!fixScreen_ && !scriptMode_) FishTask::share()->Update();
}

void FishesManageServer::OnTimerEvent(int id, int param) {
  if (id >= kDrift && id < kDrift + kSeats) {
    startDrift(id - kDrift);
  } else if (id > kSkillEnd && id <= endOf(kAllSkills[std::size(kAllSkills) - 1])) {
    SendSkillTimeup(static_cast<SkillKind>(id - kSkillEnd));
  } else if (id == kTaskClock) {
    Features::share().secondPassed();
  } else if (id == kMinute) {
    Features::share().minutePassed();
  } else {
    FishTask::share()->OnTimerTaskEvent(id, param);
  }
}

void FishesManageServer::startTaskClock() {
  SetTimer(kTaskClock, 1000, kForever);
}

// A seat's luck turns every 10 to 29 s.
void FishesManageServer::startDrift(int chair) {
  int seconds = RandInt(10, 29);
  drift_[chair] = seconds % 3 - 1;
  SetTimer(kDrift + chair, seconds * 1000, kForever);
}

void FishesManageServer::UserLeavel(uint16_t chair) {
  Reset(chair);
  g_GlobalUnits.room = 0;
  g_GlobalUnits.chair = CGlobalUnits::kNoChair;
  for (SkillKind kind : kAllSkills) {
    if (skills_[placeOf(kind)]) SendSkillTimeup(kind);
  }
  KillAllTimer();
  releaseAll();
  shots_.retireAll();
  fixScreen_ = false;
  scriptMode_ = false;
  FishTask::share()->ResetFishTask();
}

void FishesManageServer::OnGameNetMessage(uint16_t id, const void* data, uint16_t size, uint16_t chair) {
  if (chair == kOwnChair) chair = g_GlobalUnits.chair;
  int room = MatchHelper::share()->getRoom();
  if (room == MatchHelper::kBossRoom) {
    if (FishManageBoss::share()->OnGameNetMessage(id, data, size, chair)) return;
  } else if (room != 0) {
    if (FishManageMatch::share()->OnGameNetMessage(id, data, size, chair)) return;
  }
  Requests::room().pass(id, {data, size, chair});
}

bool FishesManageServer::OnLobbyNetMessage(uint16_t id, const void* data, uint16_t size, uint16_t chair) {
  return Requests::lobby().pass(id, {data, size, chair});
}

// The server's own requests; those of the features are registered beside their models.
void FishesManageServer::registerRequests() {
  auto room = [this]<class... Arguments>(uint16_t id, void (FishesManageServer::*handler)(Arguments...)) {
    using Record = std::remove_cvref_t<std::tuple_element_t<0, std::tuple<Arguments...>>>;
    Requests::room().answer<Record>(
        id, [this, handler](Arguments... arguments) { (this->*handler)(arguments...); });
  };
  room(GameRequest::Shot, &FishesManageServer::OnGameMsgShotReq);
  room(GameRequest::Impact, &FishesManageServer::OnGameMsgImpact);
  room(GameRequest::ChangeCannon, &FishesManageServer::OnGameMsgChangeCannon);
  room(GameRequest::UnlockCannon, &FishesManageServer::OnUnLockCannon);
  room(GameRequest::Skill, &FishesManageServer::OnSkill);
  room(GameRequest::FreeUnlockCannon, &FishesManageServer::OnFreeUnLockCannon);
  room(GameRequest::PlayerExit, &FishesManageServer::OnPlayerExit);
  room(GameRequest::SkillImpact, &FishesManageServer::OnGameMsgSkillImpact);
  room(GameRequest::SubmarineImpact, &FishesManageServer::OnGameMsgSubmarineImpact);
  Requests::room().answer(GameRequest::Scene, [this](const Request& request) { UserSitdown(request.chair); });
  Requests::room().answer(GameRequest::ClearSea, [this] { ClearAllElement(); });
  Requests::room().answer(GameRequest::DoubleShotEnd, [this](const Request& request) {
    if (request.chair < kSeats) SetTimerOnce(kDoubleShotEnd + request.chair, kDoubleShotMs);
  });
  Requests::room().answer<NewSkillRecord>(GameRequest::NewSkillShot,
                                          [this](const NewSkillRecord& shot) { fireNewSkill(shot); });

  Requests& lobby = Requests::lobby();
  lobby.answer<GoldAndExperience>([this](const GoldAndExperience& added) {
    UpdateServerScore(added.gold, false, added.experience);
    tell(added);
  });
  lobby.answer<CardHandRequest>([this] { tell(CardHandAnswer{hand_}); });
  lobby.answer<CardHandResult>(
      [this](const CardHandResult& result, const Request& request) { payCardHand(result, request.chair); });
  lobby.answer<NewSkillHint>([this] { loadNewSkill(); });
  FishManageMatch::registerRequests();
}

void FishesManageServer::answerLobby(uint16_t id, const void* record) {
  // A copy: handlers open and close dialogs, which adds and removes sinks.
  std::vector<CLobbyDataSink*> sinks(lobbySinks_.rbegin(), lobbySinks_.rend());
  for (CLobbyDataSink* sink : sinks) {
    if (std::find(lobbySinks_.begin(), lobbySinks_.end(), sink) == lobbySinks_.end()) continue;
    if (sink->answered(id, record)) return;
  }
}

void FishesManageServer::CreateFish(bool script, const std::vector<ScriptFrame>& frames,
                                    const std::vector<FishInSwatch>& swatch, int skip) {
  if (skip > FishBase::kMaxSkipPoints || (frames.empty() && swatch.empty())) return;
  scriptMode_ = script;
  if (script) {
    for (const ScriptFrame& frame : frames) {
      FishBase* fish =
          CreateSingleTrackFish(frame.fishType, frame.big, FishBase::kOrdinary, AddNowTollGateFishMaxID(),
                                frame.trackId, frame.offsetX, frame.offsetY, 0, skip);
      if (fish && callback_) callback_->createFish(fish, true);
    }
    return;
  }
  for (const FishInSwatch& entry : swatch) {
    if (entry.fishType == FishInSwatch::kGroup) {
      CreatFishGroup(entry.track, entry.groupTrack, AddNowTollGateFishMaxID(), 0);
    } else if (entry.track != 0) {
      FishBase* fish = CreateSingleTrackFish(entry.fishType, true, FishBase::kOrdinary,
                                             AddNowTollGateFishMaxID(), entry.track, 0, 0, 0, skip);
      if (!fish) continue;
      FishTask::share()->AtvTaskFish(fish);
      if (callback_) callback_->createFish(fish, false);
    }
  }
}

void FishesManageServer::CreateFish(FishBase* fish, int skip) {
  fish->skipPoints = skip;
  if (fish->kind == FishTask::kCardFish) {
    CGameLogic().RandCardList(hand_.data(), static_cast<uint8_t>(hand_.size()), true);
  }
  if (callback_) callback_->createFish(fish, false);
}

int FishesManageServer::AddNowTollGateFishMaxID() {
  return getTollGate() ? getTollGate()->AddNowTollGateFishMaxID() : 0;
}

int FishesManageServer::GetAllFishScore() const {
  return livesOf(getVCFish(), [](const FishBase& fish) { return !isSafeFromScreenBomb(fish.kind); });
}

int FishesManageServer::GetSameBombScore(int type) const {
  return livesOf(getVCFish(), [type](const FishBase& fish) { return fish.fishType == type; });
}

int FishesManageServer::GetCatchValue(const FishBase& fish) const {
  if (NetJudge::isFormation(fish.kind)) return FishTask::share()->GetTaskScore(fish.kind);
  if (fish.kind == FishTask::kScreenBomb) return GetAllFishScore();
  if (fish.kind == FishTask::kSameBomb) return GetSameBombScore(fish.fishType);
  return fish.life;
}

bool FishesManageServer::isRScore(int kind) {
  return kind >= FishTask::kFirstGem && kind <= FishTask::kLastGem;
}

bool FishesManageServer::isSafeFromScreenBomb(int kind) {
  return FishTask::carriesPrize(kind) && kind != FishTask::kBag;
}

void FishesManageServer::SendTollGateInfoToClient(uint16_t) {
  const FishTollGate* stage = getTollGate();
  if (!stage) return;
  StageRecord record{stage->stage(), stage->lineupId(), stage->swatchId(), stage->step(),
                     stage->fishCounter()};
  sendData(GameAnswer::Stage, &record, sizeof record);
}

}  // namespace FishSpace

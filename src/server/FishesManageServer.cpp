#include "server/FishesManageServer.h"

#include "engine/base/Random.h"

namespace FishSpace {

FishesManageServer* FishesManageServer::m_pFishManage = nullptr;
bool FishesManageServer::m_bIsStart = false;

int RandInt(int a, int b) {
  if (b <= a) return b;
  int64_t high = engine::Random::next() & 0xFFFF;
  int64_t low = engine::Random::next() & 0xFFFF;
  return static_cast<int>(a + (high * 32768 + low) % (static_cast<int64_t>(b) - a + 1));
}

FishesManageServer* FishesManageServer::share(bool create) {
  if (!m_pFishManage && create) m_pFishManage = new FishesManageServer;
  return m_pFishManage;
}

void FishesManageServer::purge() {
  delete m_pFishManage;
  m_pFishManage = nullptr;
}

FishesManageServer::FishesManageServer() = default;
FishesManageServer::~FishesManageServer() = default;

void FishesManageServer::loadCfg() {
  m_bIsStart = true;
}

void FishesManageServer::ShowStartNextTollGateID(int, int, int, int, int, bool) {}

void FishesManageServer::UserSitdown(uint16_t) {}

void FishesManageServer::UserLeavel(uint16_t) {}

void FishesManageServer::Reset(uint16_t) {}

void FishesManageServer::Update(int steps) {
  FishesManage::Update(steps, false);
}

void FishesManageServer::OnTimerEvent(int, int) {}

bool FishesManageServer::OnGameNetMessage(uint16_t, const void*, uint16_t, uint16_t) {
  return false;
}

bool FishesManageServer::OnLobbyNetMessage(uint16_t, const void*, uint16_t, uint16_t) {
  return false;
}

void FishesManageServer::addDateSink(LobbyDataSink*) {}

void FishesManageServer::removeDateSink(LobbyDataSink*) {}

void FishesManageServer::sendLobbyData(uint16_t, const void*, uint16_t) {}

void FishesManageServer::CreateFish(bool, const std::vector<ScriptFrame>&, const std::vector<FishInSwatch>&,
                                    int) {}

void FishesManageServer::CreateFish(FishBase*, int) {}

int FishesManageServer::AddNowTollGateFishMaxID() {
  return 0;
}

int64_t FishesManageServer::GetAllFishScore() const {
  return 0;
}

int64_t FishesManageServer::GetSameBombScore(int) const {
  return 0;
}

void FishesManageServer::SendTollGateInfoToClient(uint16_t) {}

void FishesManageServer::randUserInfo(uint16_t) {}

uint16_t FishesManageServer::GetInitCannon(int64_t) const {
  return minCannon_;
}

void FishesManageServer::OnChangeCannon(uint16_t, uint16_t) {}

}  // namespace FishSpace

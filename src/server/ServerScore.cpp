// The player's score record in the game server.

#include "server/FishesManageServer.h"

namespace FishSpace {

void FishesManageServer::UpdateServerScore(int64_t, bool, int64_t, int64_t, uint16_t) {}

std::string FishesManageServer::GetSignStr() const {
  return "";
}

void FishesManageServer::Sign() {}

bool FishesManageServer::CheckSign() const {
  return true;
}

int FishesManageServer::WriteScore(int) {
  return 0;
}

void FishesManageServer::SendChangeScore(uint16_t) {}

void FishesManageServer::addScore(uint16_t, int64_t) {}

int64_t FishesManageServer::getRealScore() const {
  return 0;
}

UserScoreStatus* FishesManageServer::getMeScore() const {
  return nullptr;
}

int64_t FishesManageServer::getRealExpression() const {
  return 0;
}

int64_t FishesManageServer::getRealPearl() const {
  return 0;
}

uint16_t FishesManageServer::getRealCannon() const {
  return 0;
}

UserScoreStatus* FishesManageServer::getOtherUserScore(uint16_t) const {
  return nullptr;
}

void FishesManageServer::LoadLocalData() {}

int FishesManageServer::GetVip() const {
  return 0;
}

int FishesManageServer::GetLevel() const {
  return 0;
}

}  // namespace FishSpace

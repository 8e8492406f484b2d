#include "server/ServerConfig.h"

ServerConfig* ServerConfig::share() {
  if (!m_pCfg) new ServerConfig;
  return m_pCfg;
}

ServerConfig::ServerConfig() {
  m_pCfg = this;
}

void ServerConfig::loadcfg(bool reload) {
  if (loaded_ && !reload) return;
  loaded_ = true;
}

ActiveFavorableCfg ServerConfig::GetActiveFavorableCfg(int index) const {
  return index >= 0 && index < static_cast<int>(offers_.size()) ? offers_[index] : ActiveFavorableCfg{};
}

std::string ServerConfig::makeSign() const {
  return sign_;
}

bool ServerConfig::checkSign() const {
  return true;
}

int ServerConfig::RandGameQuestion() const {
  return 0;
}

GameQuestion ServerConfig::GetGameQuestion(int) const {
  return {};
}

bool ServerConfig::IsOpenSmallGame(int index) const {
  return index >= 0 && index < static_cast<int>(channel_.iSmallGames.size()) &&
         channel_.iSmallGames[index] == 1;
}

#pragma once

#include "server/specialrooms/FishManageVariant.h"

struct MatchEntryRecord;

namespace FishSpace {

// The match room: shots cost bullets, and catches count for the match, not for gold. It also takes the
// player's entry fee when the countdown is over, and pays his prize.
class FishManageMatch : public FishManageVariant {
 public:
  static FishManageMatch* share();
  static FishManageMatch* g_pFishManageMatch;

  static void registerRequests();

 private:
  void OnGameMsgShotReq(const ShotRecord& request) override;
  void CallBackJudgeFishInNetFromClient(const FishesManageServer::Shot& shot,
                                        const std::vector<FishBase*>& fish, int count) override;
  void enter(const MatchEntryRecord& entry, uint16_t chair);
  void payWinner();
};

}  // namespace FishSpace

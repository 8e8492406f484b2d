#pragma once

#include "server/specialrooms/FishManageVariant.h"

struct MatchEntryRecord;

namespace FishSpace {

// The match room: shots cost bullets, and catches count for the match, not for gold. It also takes the entry
// fee, when the countdown is over and nobody can leave for nothing any more, and pays the winners.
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

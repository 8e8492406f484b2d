#pragma once

#include <array>
#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "core/Notice.h"
#include "core/saved/StateFile.h"
#include "net/web/WebclientCallback.h"
#include "rewards/prizes/SeaPrizeInfo.h"
#include "sidegames/boss/BossPlan.h"

// Nothing in the game calls this. It is for a boss whom all players fight together: it asks the boss service
// for his life, for who has beaten him and for the prizes, and gives them. The service isn't there yet: the
// requests are built, but not sent.
class WorldBoss : public WebclientCallback {
 public:
  // The numbers of the requests.
  enum Question {
    kUser = 100,
    kBoss = 101,
    kLife = 102,
    kKiller = 103,
    kKillPrizes = 104,
    kHurtPrizes = 105,
    kTakeKillPrize = 107,
    kTakeHurtPrize = 108,
    kGuns = 110,
    kShoot = 111,
  };
  enum State { kAsked, kRefused, kAnswered };

  struct PeopleBossInfo {
    int id = 0;
    int hp = 0;
    int maxHp = 0;
    std::string createTime;  // 2026-8-20 20:00:00
    std::string endTime;
    int bossType = 0;  // 0 alive, 1 beaten
  };

  // The player who gave the boss the last blow.
  struct BossKillUserInfo {
    std::string nickName;
    int vipLevel = 0;
    int channelId = 0;
    int avatar = 0;  // the head; a hundred more for boys
  };

  // A prize for all who have helped, or for a player who has done him enough damage.
  struct Prize {
    SeaPrizeInfo prize;
    int awardType = 0;  // 0 for the killer, 1 for his edition of the game, 2 for all
    int hurtSum = 0;
  };

  static WorldBoss* share();

  void RequestcreatUserInfo();
  void RequestinitBossGameInfo();
  void RequestBossGameLife();
  void RequestBossGameKillUser();
  void RequestBossGameKillPrize();
  void RequestSinglePrize();
  void RequestGetBossPrize(int awardType);
  void RequestGetSingleHurtPrize();
  void RequestaddBossGameGun();
  void RequestBossGameShoot(const std::vector<BossGameShootInfo>& matches);

  State stateOf(Question question) const;
  const PeopleBossInfo& GetPeopleBossInfo() const { return boss_; }
  const BossKillUserInfo& GetBossKillUser() const { return killer_; }
  const std::vector<Prize>& GetBossKillPrize() const { return killPrizes_; }
  const std::vector<Prize>& GetSinglePrize() const { return hurtPrizes_; }
  int GetBossID_LastKill() const { return lastKilled_; }
  // Whether the player has that prize already.
  bool GetIsBossPrize(int awardType) const;
  bool GetIsSinglePrize() const { return hurtPrizeTaken_; }
  bool IsShowPrizeRedPoint() const;

  void CallBackAsyncHttpRes(const std::string& data, const std::string& url, int requestId,
                            int code) override;

 private:
  WorldBoss();
  void prepare(Question question, const std::string& path, const Json::Value& body = {});
  void succeeded(int question, const Json::Value& answer);
  void initBossGameInfo(const Json::Value& data);
  void BossGameKillUser(const Json::Value& data);
  void BossGameKillPrize(const Json::Value& data);
  void SinglePrize(const Json::Value& data);
  void GetBossPrize(int awardType);
  void GetSingleHurtPrize();
  void FinishBossGameShoot(const Json::Value& data);

  std::string request_;
  std::map<int, State> states_;
  PeopleBossInfo boss_;
  BossKillUserInfo killer_;
  std::vector<Prize> killPrizes_;
  std::vector<Prize> hurtPrizes_;
  int lastKilled_ = 1;
  std::array<bool, 3> killPrizeTaken_{};
  bool hurtPrizeTaken_ = true;
  int32_t m_icreatUserInfo = 0;  // a State; kAnswered once the service knows the player
  StateFile file_;
};

namespace notice {
inline Notice<int> WorldBossAnswered;  // the WorldBoss::Question
inline Notice<> PopBossGamePrize;      // the boss is beaten, and there are prizes
}  // namespace notice

#pragma once

#include <cstdint>
#include <string>

#include "core/saved/StateFile.h"
#include "net/web/WebclientCallback.h"

// Knows whether a newer version of the game is out, and the reward for having taken it. The version service
// is not asked yet; without its answer there is neither a new version nor a reward.
class UpdateVersionHelper : public WebclientCallback {
 public:
  static UpdateVersionHelper* share();

  enum PrizeState : int32_t { kNoPrize = 0, kWaits = 1, kTaken = 2 };

  // Call it when the game has started.
  void OnEnter();
  void CallBackAsyncHttpRes(const std::string& data, const std::string& url, int requestId,
                            int code) override;

  bool isNeedUpdate() const { return answered_ && needsUpdate_; }
  // The service knows two rewards, 0 and 1.
  int getUpdatePrizeType() const { return answered_ ? prizeType_ : 0; }
  int getUpdatePrizeState() const { return answered_ ? prizeState_ : kNoPrize; }
  bool IsNeedHint() const { return answered_ && (needsUpdate_ || prizeState_ == kWaits); }
  // The reward counts as taken from now on.
  void GetPrize();

 private:
  UpdateVersionHelper();
  void updateInfo();

  bool answered_ = false;
  std::string localVersion_;  // the one that was played last
  std::string latestVersion_ = "0.0.0.0";
  bool needsUpdate_ = false;
  int32_t prizeType_ = 0;
  int32_t prizeState_ = kNoPrize;
  std::string query_;
  StateFile file_;
};

#pragma once

#include "core/Notice.h"
#include "engine/base/Object.h"

namespace notice {
inline Notice<> BackGameZQ;  // a payment has failed, or only seems to
}  // namespace notice

// Decides when to ask the payment service which orders were paid: when the player comes back to the game,
// perhaps from the phone's shop, and again a few times while orders are open.
class ReissueOrderHelper : public engine::Object {
 public:
  static ReissueOrderHelper* share();

  // Reports that the player has logged in, at growing intervals until the service has it.
  void startLanguageInfo();

 private:
  ReissueOrderHelper();
  void onBackGame();
  void onBackGameZQ();
  void onReissueOrderFinish();
  void repair(float);
  void sendLanguageInfo(float);

  int round_ = 0;
};

#pragma once

#include "core/Notice.h"
#include "engine/base/Object.h"

namespace notice {
inline Notice<> BackGameZQ;  // a payment has failed, or only seems to
}  // namespace notice

// When the payment service is asked which orders were paid: as the player comes back to the game, perhaps
// from the phone's shop, and again a few times while it finds some.
class ReissueOrderHelper : public engine::Object {
 public:
  static ReissueOrderHelper* share();

  // Reports that somebody has logged in, later and later until the service has it.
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

#pragma once

#include "server/CLobbyDataSink.h"
#include "ui/Dialog.h"

struct PayAwardAnswer;

// The exchange of a seasonal event: six prizes, what each costs of the event's resource, and how much of it
// the player has.
class PayAward : public Dialog, public CLobbyDataSink {
 public:
  static PayAward* create() { return engine::make<PayAward>(); }
  PayAward();
  void SetActiveId(int activity) { m_iActiveId = activity; }

 private:
  void fill() override;
  void fillItem(int prize);
  void take(int prize);
  void taken(const PayAwardAnswer& answer);

  int m_iActiveId = 0;
};

#pragma once

#include <string>

#include "server/CLobbyDataSink.h"
#include "ui/Dialog.h"

struct GiftPrizeInfo;

// Nothing in the game calls this. It is for dialogs in which a gift code is asked of the game's TCP service:
// it waits for the answer, and shows what it was.
class GiftCodeDialog : public Dialog, public CLobbyDataSink {
 protected:
  explicit GiftCodeDialog(const std::string& layout);

  // For the code that is written there.
  void askFor(engine::TextField* field);

 private:
  void refused(const std::string& why);
  void given(const GiftPrizeInfo& gift);
};

#pragma once

#include <string>

#include "server/CLobbyDataSink.h"
#include "ui/Dialog.h"

struct GiftPrizeInfo;

// Nothing in the game calls this. It is for dialogs that ask the game's TCP service what a gift code brings,
// and show the answer.
class GiftCodeDialog : public Dialog, public CLobbyDataSink {
 protected:
  explicit GiftCodeDialog(const std::string& layout);

  // Asks for the code in the text field.
  void askFor(engine::TextField* field);

 private:
  void refused(const std::string& why);
  void given(const GiftPrizeInfo& gift);
};

#pragma once

#include <string>

#include "server/CLobbyDataSink.h"
#include "ui/StudioLayer.h"

struct GiftPrizeInfo;

// The player types or pastes a gift code, and gets gold and other things for it. Some codes of six letters
// are built into the game and work offline; all others are sent to the gift service.
class GiftDialog : public Fruit::StudioLayer, public CLobbyDataSink {
 public:
  static GiftDialog* create() { return engine::make<GiftDialog>(); }
  GiftDialog();

 private:
  void paste();
  void receive();
  // Hides the picture of the bag while the player types.
  void touchTextFieldEvent(engine::TextField* field, engine::TextFieldEvent event);
  void refused(const std::string& why);
  void given(const GiftPrizeInfo& gift);
};

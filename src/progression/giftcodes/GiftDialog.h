#pragma once

#include <string>

#include "server/CLobbyDataSink.h"
#include "ui/StudioLayer.h"

struct GiftPrizeInfo;

// A gift code is written or pasted, and turns into gold and other things. The game brings some codes of six
// letters along, which are good without the network; all others are asked of the gift service.
class GiftDialog : public Fruit::StudioLayer, public CLobbyDataSink {
 public:
  static GiftDialog* create() { return engine::make<GiftDialog>(); }
  GiftDialog();

 private:
  void paste();
  void receive();
  // The picture of the bag goes while the player writes.
  void touchTextFieldEvent(engine::TextField* field, engine::TextFieldEvent event);
  void refused(const std::string& why);
  void given(const GiftPrizeInfo& gift);
};

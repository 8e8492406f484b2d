#pragma once

#include <string>

#include "server/CLobbyDataSink.h"
#include "ui/Dialog.h"

// What the dialogs have in common in which a gift code is asked of the game's TCP service: waiting for the
// answer, and showing what it was.
class GiftCodeDialog : public Dialog, public CLobbyDataSink {
 public:
  // While one is open nothing older hears any answer.
  int onLobbyDataEvent(uint16_t id, const void* data, uint16_t size) override;

 protected:
  explicit GiftCodeDialog(const std::string& layout);

  void ask(engine::TextField* field);
  // The window makes room for the phone's keyboard.
  void touchTextFieldEvent(engine::TextField* field, engine::TextFieldEvent event);

 private:
  void refused(const std::string& why);
};

#pragma once

#include "ui/Dialog.h"

// For a prize that is sent to the player: asks for the phone number and orders it.
class ExchangeTelDialog : public Dialog {
 public:
  static ExchangeTelDialog* create() { return engine::make<ExchangeTelDialog>(); }
  ExchangeTelDialog();

  // The prize to order. Call ExchangeHelper::SetExchangeType() first.
  void setType(int prize) { prize_ = prize; }

 private:
  void fill() override;
  void checkNumb(engine::TextField* field, engine::TextFieldEvent event);
  void order();
  void help();

  int prize_ = 0;
};

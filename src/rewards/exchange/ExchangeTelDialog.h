#pragma once

#include "ui/Dialog.h"

// For a prize that is sent to the player: asks for the phone number and orders it.
class ExchangeTelDialog : public Dialog {
 public:
  static ExchangeTelDialog* create() { return engine::make<ExchangeTelDialog>(); }
  ExchangeTelDialog();

  // The prize; ExchangeHelper is told before what it is for.
  void setType(int prize) { prize_ = prize; }

 private:
  void fill() override;
  void checkNumb(engine::TextField* field, engine::TextFieldEvent event);
  void order();
  void help();

  int prize_ = 0;
};

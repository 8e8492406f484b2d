#pragma once

#include "server/CLobbyDataSink.h"
#include "ui/Dialog.h"

// The prize exchange: six prizes for the points that special fish pay, and a list of what was exchanged.
class ExchangeDialog : public Dialog, public CLobbyDataSink {
 public:
  static ExchangeDialog* create() { return engine::make<ExchangeDialog>(); }
  ExchangeDialog();

  int onLobbyDataEvent(uint16_t id, const void* data, uint16_t size) override;

 private:
  void fill() override;
  void updateInfo();
  void showExchange();
  void showExchangeRecord();
  void fillRecord(engine::Widget* row, int number);
  void openExchangeTel(int prize);
  void exchange(engine::Node*);
  void showView(bool records);

  int chosen_ = 0;
};

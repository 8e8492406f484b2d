#pragma once

#include "server/CLobbyDataSink.h"
#include "ui/Dialog.h"

struct ExchangeAnswer;

// The prize exchange: six prizes for the points that special fish pay, a list of what was exchanged or
// ordered, and how to get points.
class ExchangeDialog : public Dialog, public CLobbyDataSink {
 public:
  static ExchangeDialog* create() { return engine::make<ExchangeDialog>(); }
  ExchangeDialog();

 private:
  void fill() override;
  void updateInfo();
  enum View { kPrizes, kRecords, kHelp };
  void show(View view);
  void showExchange() { show(kPrizes); }
  void showExchangeRecord();
  void showHelp() { show(kHelp); }
  void fillRecord(engine::Widget* row, int number);
  void openExchangeTel(int prize);
  void askToCancelOrder();
  void cancelOrder(engine::Node*);
  void exchangeError(int text);
  void exchanged(const ExchangeAnswer& answer);
};

#pragma once

#include <cstdint>

#include "store/purchase/PayBase.h"
#include "ui/Dialog.h"

struct ReliefAnswer;

// Help for a player who runs out of gold: relief, three times a day after a wait, and a pack of gold for
// gems. A room opens it over the sea; the dialog for free gold has it as a page.
//
// The pack grows with each one that the player buys, and shrinks again when he keeps closing the room's
// offer.
class QuickPayLayer : public Dialog, public PayBase {
 public:
  static QuickPayLayer* create() { return engine::make<QuickPayLayer>(); }
  QuickPayLayer();

  enum OpenStatus : uint8_t { kReliefPage = 0, kRoomOffer = 1, kRoomRelief = 2 };
  void SetOpenStatus(uint8_t status);
  void SetFreeTime(int seconds) { seconds_ = seconds; }  // until the next relief

  // The player has turned an offer of gold down. The room goes on helping: with relief, or with a cannon that
  // he can afford.
  static void helpOn();
  // Counts a refused offer. Returns whether the player is offered the same pack again; after a second refusal
  // he isn't, unless he is new.
  static bool countClosed();

  void display(bool shadow) override;

 private:
  static PayPointInfo GetQuickPayTimes();

  void fill() override;
  bool isInTheWay() const override { return status_ != kReliefPage; }
  void paySuccess(const std::string& order) override;
  void paySuccessHW(const std::string& answer) override;
  void scoreFlyFinish() override {}
  void showPack();
  void UpdateFreeTime(float);
  void updateFirstAid();
  void takeRelief();
  void relieved(const ReliefAnswer& answer);
  void buy();
  void buyPack();
  void close();
  void CloseQuick();

  uint8_t status_ = kReliefPage;
  PayPointInfo bought_{};  // the pack that was ordered last
  int seconds_ = 0;
};

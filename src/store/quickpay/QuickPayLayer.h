#pragma once

#include <cstdint>

#include "server/CLobbyDataSink.h"
#include "ui/Dialog.h"

// Help for who runs dry: relief, three times a day after a wait, and a pack of gold to buy. A room opens it
// over the sea; the free gold has it as a page.
class QuickPayLayer : public Dialog, public CLobbyDataSink {
 public:
  static QuickPayLayer* create() { return engine::make<QuickPayLayer>(); }
  QuickPayLayer();

  enum OpenStatus : uint8_t { kReliefPage = 0, kRoomOffer = 1, kRoomRelief = 2 };
  void SetOpenStatus(uint8_t status);
  void SetPayScoreType(int) {}
  void SetFreeTime(int seconds) { seconds_ = seconds; }  // until the next relief

  void display(bool shadow) override;
  int onLobbyDataEvent(uint16_t id, const void* data, uint16_t size) override;

 private:
  void fill() override;
  void UpdateFreeTime(float);
  void updateFirstAid();
  void takeRelief();
  void buy();
  void CloseQuick();

  uint8_t status_ = kReliefPage;
  int seconds_ = 0;
};

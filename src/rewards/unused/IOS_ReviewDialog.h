#pragma once

#include <string>

#include "server/CLobbyDataSink.h"
#include "ui/Dialog.h"

// The player has rated this version. He gets nothing if he has done so before.
struct ReviewGiftRequest {
  static constexpr uint16_t kRequest = 419;
};
struct ReviewGiftAnswer {
  static constexpr uint16_t kAnswer = 419;
  int32_t gold = 0;
};

// Nothing in the game calls this. It is for a room that asks the player to rate the game in the phone's
// store, and thanks with gold, once for each version.
class IOS_ReviewDialog : public Dialog, public CLobbyDataSink {
 public:
  static IOS_ReviewDialog* create() { return engine::make<IOS_ReviewDialog>(); }
  static void registerFeature();
  IOS_ReviewDialog();

  // Whether this version still has to be rated.
  static bool isDue();

  void leave() override;

 private:
  void review();
  void reviewed(int command, const std::string& text);
  void thanked(const ReviewGiftAnswer& gift);
};

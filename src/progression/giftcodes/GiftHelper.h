#pragma once

#include <string>
#include <vector>

#include "core/saved/StateFile.h"

// The gift codes that can be redeemed without the network, each once on a device.
class GiftHelper {
 public:
  static GiftHelper* share();
  static void registerFeature();

  // Uses the code up. False when it isn't valid.
  bool Receive(const std::string& code);
  // Whether the code was valid, and has been used up.
  bool isUsed(const std::string& code) const;

  // --- Nothing in the game calls these ---

  // A number of six digits that is not among `taken`: `code` itself, if that is free.
  static int randCode(int code, const std::vector<int>& taken);

 private:
  GiftHelper();
  void loadGiftInfo();

  std::vector<std::string> codes_;  // not used yet
  StateFile file_;
};

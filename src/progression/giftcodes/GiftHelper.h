#pragma once

#include <string>
#include <vector>

#include "core/saved/StateFile.h"

// The gift codes that can be redeemed without the network, each once on a device.
class GiftHelper {
 public:
  static GiftHelper* share();
  static void registerFeature();

  // Whether the code was good; it is used up then.
  bool Receive(const std::string& code);
  // Whether it was good once.
  bool isUsed(const std::string& code) const;

  // --- Nothing in the game calls these ---

  // A number of six digits that is not among `taken`: `code` itself, if it can be.
  static int randCode(int code, const std::vector<int>& taken);

 private:
  GiftHelper();
  void loadGiftInfo();

  std::vector<std::string> codes_;  // that are left
  StateFile file_;
};

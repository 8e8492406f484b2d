#pragma once

#include <array>
#include <cstdint>
#include <string>

#include "core/saved/StateFile.h"

// Nothing in the game calls this. It is for a box that fills with experience; each further box of a day needs
// more. The two better kinds need a key.
class BoxHelper {
 public:
  static constexpr int kKinds = 3;

  static BoxHelper* share();

  // Returns whether the box is full.
  bool addExp(int experience);
  int getProgress() const;  // percent
  // Opens a full box, and sets `gold` and `kind`. False when the box isn't full, or its key is missing.
  bool receiveBox(int& gold, int& kind);
  void addKey(int kind, int count);

 private:
  BoxHelper();
  void beginDay();
  static int randType();

  std::array<int32_t, kKinds> keys_{};
  std::string m_strDay;
  int32_t m_iExpMax;
  int32_t m_iExp = 0;
  int32_t m_iType = 0;
  bool m_bFinish = false;
  StateFile file_;
};

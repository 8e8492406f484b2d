#pragma once

#include <cstdint>

#include "core/saved/StateFile.h"

// Nothing in the game calls this. It is for a tutorial, and keeps how far a new player has come in it.
class GuideStepHelper {
 public:
  static GuideStepHelper* share();

  int GetGuideStep() const { return m_iStep; }
  void SetGuideStep(int step);

 private:
  GuideStepHelper();

  int32_t m_iStep = 0;
  StateFile file_;
};

#pragma once

#include <cstdint>

#include "core/saved/StateFile.h"

// How far a new player has come in the guide. Nothing asks for it yet.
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

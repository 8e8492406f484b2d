#include "progression/EveryTaskHelper.h"

#include <algorithm>

bool EveryTaskHelper::m_bBackGround = false;

EveryTaskHelper* EveryTaskHelper::share() {
  static EveryTaskHelper* helper = nullptr;
  if (!helper) {
    helper = new EveryTaskHelper;
    helper->retain();
  }
  return helper;
}

void EveryTaskHelper::initCfg() {}

void EveryTaskHelper::setBackground(bool) {}

bool EveryTaskHelper::CheckSplitCount(const std::string& text, int bars) {
  return std::count(text.begin(), text.end(), '|') == bars;
}

void EveryTaskHelper::WriteLockScene() {}

void EveryTaskHelper::LoadLowReceive() {}

void EveryTaskHelper::WriteLowReceive() {}

#include "progression/NewPlayTaskHelper.h"

NewPlayTaskHelper* NewPlayTaskHelper::share() {
  static auto* helper = new NewPlayTaskHelper;
  return helper;
}

bool NewPlayTaskHelper::getIsStartNewPlayTask() const {
  return {};
}

void NewPlayTaskHelper::updateTaskInfo(int, int) {}

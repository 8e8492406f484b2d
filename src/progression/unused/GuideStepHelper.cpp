#include "progression/unused/GuideStepHelper.h"

#include "core/saved/SavedFiles.h"

GuideStepHelper* GuideStepHelper::share() {
  static auto* helper = new GuideStepHelper;
  return helper;
}

GuideStepHelper::GuideStepHelper() : file_(saved::kGuideStep, {{"m_iStep", &m_iStep}}) {
  file_.load();
}

void GuideStepHelper::SetGuideStep(int step) {
  if (step == m_iStep) return;
  m_iStep = step;
  file_.save();
}

#include "ui/SoonDialog.h"

#include "core/texts/FileString.h"
#include "engine/base/Scheduler.h"
#include "ui/PopDialog.h"

namespace {
constexpr int kOpensSoonText = 1000;
}

SoonDialog::SoonDialog(bool isAskedFor) : isAskedFor_(isAskedFor) {
  setDims(false);
}

void SoonDialog::enter() {
  Dialog::enter();
  if (isAskedFor_) PopDialog::createSimpleMsg(FileString::getStringByID(kOpensSoonText));
  engine::Scheduler::once({this, &SoonDialog::close}, 0);
}

void SoonDialog::close(float) {
  removeFromParent();
  closed();
}

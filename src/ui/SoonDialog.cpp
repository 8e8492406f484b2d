#include "ui/SoonDialog.h"

#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/base/Scheduler.h"
#include "ui/PopDialog.h"

namespace {}

SoonDialog::SoonDialog(bool isAskedFor) : isAskedFor_(isAskedFor) {
  setDims(false);
}

void SoonDialog::enter() {
  Dialog::enter();
  if (isAskedFor_) PopDialog::createSimpleMsg(FileString::getStringByID(text::kOpensSoon));
  engine::Scheduler::once({this, &SoonDialog::close}, 0);
}

void SoonDialog::close(float) {
  removeFromParent();
  closed();
}

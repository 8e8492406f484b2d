#include "store/unused/OrderDialogs.h"

#include "store/IDFAHelper.h"

PaySuccess::PaySuccess() : Dialog("PaySuccess.json") {
  constexpr int kAboveOthers = 3000;  // z
  setInitalZOlder(kAboveOthers);
}

OffsetDialog::OffsetDialog() : Dialog("OffsetDialog.json") {
  on("BtnOffset", &OffsetDialog::repair);
}

void OffsetDialog::repair() {
  IDFAHelper::share()->SendPayRecord();
}

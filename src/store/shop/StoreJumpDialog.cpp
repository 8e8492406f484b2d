#include "store/shop/StoreJumpDialog.h"

#include "core/texts/FileString.h"
#include "store/shop/StoreDialog.h"

namespace {
constexpr int kMissingText = 615;
}

StoreJumpDialog::StoreJumpDialog() : Dialog("StoreJumpDialog.json") {
  on("Btn_OK", &StoreJumpDialog::openStore);
  on("Btn_Exit", &StoreJumpDialog::destroy);
}

void StoreJumpDialog::fill() {
  write(get("Label_Str_0"), FileString::getStringByID(kMissingText, {missing_}));
}

void StoreJumpDialog::openStore() {
  StoreDialog::open(StoreDialog::kGems);
  destroy();
}

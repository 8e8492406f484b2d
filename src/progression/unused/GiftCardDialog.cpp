#include "progression/unused/GiftCardDialog.h"

#include "engine/ui/TextField.h"

GiftCardDialog::GiftCardDialog() : GiftCodeDialog("GiftCardDialog.json") {
  closeBy("bt_close");
  on("bt_receive", &GiftCardDialog::receive);
  on("TextField_9", &GiftCardDialog::touchTextFieldEvent);
}

void GiftCardDialog::receive() {
  askFor(get<engine::TextField>("TextField_9"));
}

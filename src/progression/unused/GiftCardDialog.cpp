#include "progression/unused/GiftCardDialog.h"

#include "engine/ui/TextField.h"

GiftCardDialog::GiftCardDialog() : GiftCodeDialog("GiftCardDialog.json") {
  closeBy("bt_close");
  on("bt_receive", &GiftCardDialog::receive);
}

void GiftCardDialog::receive() {
  askFor(get<engine::TextField>("TextField_9"));
}

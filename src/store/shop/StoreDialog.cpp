#include "store/shop/StoreDialog.h"

#include "core/NotificationCenter.h"

void StoreDialog::closed() {
  NotificationCenter::share()->postNotification("CloseShop");
}

#include "store/shop/StoreDialog.h"

#include "core/Notices.h"

void StoreDialog::closed() {
  notice::CloseShop.post();
}

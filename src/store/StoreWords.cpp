#include "store/StoreWords.h"

#include "store/cannons/GunStoreDialog.h"
#include "store/gifts/FirstPayDialog.h"
#include "store/latesign/RetroActiveLayer.h"
#include "store/shop/StoreDialog.h"
#include "store/vip/VipDialog.h"
#include "ui/DialogWords.h"

void StoreWords::registerAll() {
  ScriptWords::open("StoreDialog", [](const ScriptValues& values) -> engine::Node* {
    return StoreDialog::open(StoreDialog::Tab(values.number(0)));
  });
  DialogWords::open("VipDialog", &VipDialog::UpdateVipInfo);
  DialogWords::open<FirstPayDialog>("FirstPayDialog");
  DialogWords::open<GunStoreDialog>("GunStoreDialog");
  DialogWords::open<RetroActiveLayer>("RetroActiveLayer");
}

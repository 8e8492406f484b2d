#include "store/shop/StoreDialog.h"

#include "core/Notices.h"
#include "engine/scene/Director.h"

StoreDialog* StoreDialog::open(Tab tab) {
  engine::Scene* scene = engine::Director::runningScene();
  if (!scene) return nullptr;
  auto* store = dynamic_cast<StoreDialog*>(scene->child(kTag));
  if (store && !store->isClosing()) {
    store->showBtn(tab);
    return store;
  }
  store = create();
  store->setShowIdex(tab);
  scene->add(store, store->z(), kTag);
  return store;
}

void StoreDialog::closed() {
  notice::CloseShop.post();
}

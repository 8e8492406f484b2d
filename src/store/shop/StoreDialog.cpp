#include "store/shop/StoreDialog.h"

#include "app/bridge/JniSink.h"
#include "core/DateHelper.h"
#include "core/Notices.h"
#include "core/texts/Texts.h"
#include "engine/scene/Director.h"
#include "engine/ui/DigitText.h"
#include "progression/bag/GemHelper.h"
#include "server/PanStatisticsHelper.h"
#include "server/ServerConfig.h"
#include "server/player/UserScoreHelper.h"
#include "store/StoreHelper.h"
#include "store/shop/BagStoreDialog.h"
#include "store/shop/GemStoreDialog.h"
#include "store/shop/GoldStoreDialog.h"
#include "store/shop/LimitTimeStoreDialog.h"
#include "store/vip/VipDialog.h"
#include "store/vip/VipProgress.h"
#include "ui/OpenOver.h"
#include "ui/PopDialog.h"
#include "ui/numbers/GameScoreProxy.h"

using namespace engine;

namespace {

constexpr int kPageTag = 100;
constexpr Vec2 kPageCorner = {91, -9};  // from the corner of the screen
constexpr int kTabs = 6;

LayoutLayer* makePage(int tab) {
  switch (tab) {
    case StoreDialog::kGold:
      return GoldStoreDialog::create();
    case StoreDialog::kLimitedTime:
      return LimitTimeStoreDialog::create();
    case StoreDialog::kVipBags:
      return BagStoreDialog::create(StoreHelper::kVip);
    case StoreDialog::kMedalBags:
      return BagStoreDialog::create(StoreHelper::kMedal);
    case StoreDialog::kPropBags:
      return BagStoreDialog::create(StoreHelper::kProp);
    default:
      return GemStoreDialog::create();
  }
}

// The kind of bags on a tab, whose red dot goes when the player has seen them; -1 = none.
int bagsOf(int tab) {
  return tab >= StoreDialog::kVipBags && tab <= StoreDialog::kPropBags ? tab - StoreDialog::kVipBags : -1;
}

bool hasHint(int tab) {
  StoreHelper* store = StoreHelper::share();
  if (tab == StoreDialog::kLimitedTime) return store->getIsShowLimitHint();
  return bagsOf(tab) >= 0 && store->getIsShowStoreHint(bagsOf(tab));
}

}  // namespace

StoreDialog* StoreDialog::open(Tab tab) {
  Scene* scene = Director::runningScene();
  if (!scene) return nullptr;
  auto* store = dynamic_cast<StoreDialog*>(scene->child(kTag));
  if (store && !store->isClosing()) {
    store->showBtn(tab);
    return store;
  }
  store = create();
  store->tab_ = tab;
  scene->add(store, store->z(), kTag);
  return store;
}

void StoreDialog::openWhereItWaits() {
  open(StoreHelper::share()->getIsShowLimitHint() ? kLimitedTime : kGems);
}

StoreDialog::StoreDialog() : Dialog("StoreDialog.json") {
  on("Btn_{}", &StoreDialog::showBtn);
  on("Btn_HuiYuanTeQuan", &StoreDialog::showVip);
  on("Btn_OnlineCustomer", &StoreDialog::askForHelp);
  notice::SecondPassed.listen({this, &StoreDialog::updateBtnInfo});
  notice::OnChangeGem.listen({this, &StoreDialog::updateOwned});
  notice::PayAddScore.listen({this, &StoreDialog::purchased});
}

void StoreDialog::fill() {
  GameScoreProxy::share()->addLabelAtlas(GameScoreProxy::ownScore(), get<DigitText>("score"));
  GameScoreProxy::share()->updateScore(GameScoreProxy::ownScore(), ownGold());
  updateOwned();
  showBtn(tab_);
}

void StoreDialog::leave() {
  Dialog::leave();
  notice::CloseShop.post();
}

void StoreDialog::showBtn(int tab) {
  tab_ = tab;
  if (page_) page_->removeFromParent();
  page_ = makePage(tab);
  page_->setPosition(kPageCorner);
  root()->add(page_.get(), 0, kPageTag);
  if (bagsOf(tab) >= 0) StoreHelper::share()->setShowStoreHint(StoreHelper::Bags(bagsOf(tab)));
  updateBtnInfo();
}

void StoreDialog::updateBtnInfo() {
  chooseOne(root(), "Btn_{}", tab_);
  for (int tab = 0; tab < kTabs; ++tab) showDot(get("Btn_{}", tab), hasHint(tab));
}

void StoreDialog::updateOwned() {
  write(get("gem"), GemHelper::share()->getCount());
  VipProgress::show(root());
}

void StoreDialog::showVip() {
  openOver(this, VipDialog::create());
}

void StoreDialog::askForHelp() {
  if (ServerConfig::share()->GetChannelCfg().bCustomer == 0) {
    PopDialog::say(text::kServiceClosed);
    return;
  }
  JniSink::share()->OnlineCustomer({}, "");
  PanStatisticsHelper::share()->useFunction(PanStatisticsHelper::kServiceUse, 0);
}

// What a purchase does, and what it does when something comes in between.
#include <algorithm>
#include <set>

#include "Shop.h"
#include "core/DateHelper.h"
#include "progression/bag/GemHelper.h"
#include "progression/bag/SkillPropHelper.h"
#include "progression/vip/VipLevelHelper.h"
#include "rewards/exchange/ExchangeHelper.h"
#include "server/FishesManageServer.h"
#include "server/payout/FishControlHelper.h"
#include "server/player/UserClassHelper.h"
#include "store/IDFAHelper.h"
#include "store/StoreHelper.h"
#include "store/gifts/FirstPayDialog.h"
#include "store/purchase/PayBase.h"
#include "store/purchase/Purchases.h"
#include "store/shop/StoreJumpDialog.h"
#include "support/Listener.h"
#include "support/Stage.h"
#include "ui/LayoutGroup.h"
#include "ui/LoadDialog.h"

namespace {

int gems() {
  return GemHelper::share()->getCount();
}
int64_t gold() {
  return FishSpace::FishesManageServer::share(true)->getRealScore();
}

// A page that sells, without a layout.
struct Seller : PayBase {
  void paySuccess(const std::string&) override { ++sold; }
  void payError(const std::string&) override { ++failed; }
  void paySuccessHW(const std::string&) override { ++gemsSold; }
  void payErrorHW(const std::string&) override { ++gemsFailed; }
  void scoreFlyFinish() override { ++landed; }
  void sellPack() { pay_unify(PayId::Gold, 60, 60000, 1, 2); }

  int sold = 0, failed = 0, landed = 0, gemsSold = 0, gemsFailed = 0;
};

}  // namespace

class Buying : public Stage {
 protected:
  Buying() { before_ = gold(); }

  // How much more gold the player has than in the beginning.
  int64_t won() const { return gold() - before_; }
  template <class T>
  bool isOpen() const {
    return scene_->find<T>() != nullptr;
  }

  Shop shop_;
  Seller page_;
  int64_t before_;
};

TEST_F(Buying, GemsGoWhenTheGoodsCome) {
  Purchase heard;
  Listener purchase(notice::Purchased);
  purchase.then = [&](const Purchase& bought) { heard = bought; };
  GemHelper::share()->add(60);
  page_.sellPack();
  EXPECT_EQ(gems(), 60);
  pass(kFrame);
  EXPECT_EQ(gems(), 0);
  EXPECT_EQ(won(), 60000);
  EXPECT_EQ(page_.sold, 1);
  EXPECT_EQ(purchase.heard, 1);
  EXPECT_EQ(heard.payId, PayId::Gold);
  EXPECT_EQ(heard.money, 6);
  EXPECT_EQ(heard.gold, 60000);
  EXPECT_EQ(UserClassHelper::share()->getTypeBySum(), UserClassHelper::kPaysLittle);
  EXPECT_GT(FishControlHelper::share()->getRate(gold() / 2), 1) << "what was paid comes back as luck";
  pass(3);
  EXPECT_EQ(page_.landed, 1);
}

TEST_F(Buying, WhoHasTooFewGemsIsShownAWayToMore) {
  GemHelper::share()->add(59);
  page_.sellPack();
  pass(kFrame);
  EXPECT_TRUE(isOpen<StoreJumpDialog>());
  EXPECT_EQ(won(), 0);
  EXPECT_FALSE(PayBase::isBuying());
}

TEST_F(Buying, TwoButtonsInOneFrameSellOneThing) {
  Seller other;
  GemHelper::share()->add(100);
  page_.sellPack();
  page_.sellPack();
  other.sellPack();
  pass(1);
  EXPECT_EQ(won(), 60000);
  EXPECT_EQ(gems(), 40);
  EXPECT_EQ(page_.sold + other.sold, 1);
}

TEST_F(Buying, GemsThatWereSpentMeanwhileAreNotSpentTwice) {
  GemHelper::share()->add(60);
  page_.sellPack();
  GemHelper::share()->sub(1);
  pass(kFrame);
  EXPECT_EQ(gems(), 59);
  EXPECT_EQ(won(), 0);
  EXPECT_EQ(page_.failed, 1);
}

TEST_F(Buying, AnOrderGoesWithItsPage) {
  GemHelper::share()->add(120);
  {
    Seller closing;
    closing.sellPack();
  }
  page_.sellPack();
  pass(1);
  EXPECT_EQ(won(), 60000);
  EXPECT_EQ(gems(), 60);
}

TEST_F(Buying, WhatIsNotOnTheListIsNotSold) {
  GemHelper::share()->add(60);
  page_.pay_unify(PayId::Gold, 60, 60001, 1, 2);
  pass(kFrame);
  EXPECT_EQ(gems(), 60);
  EXPECT_EQ(page_.sold, 0);
  EXPECT_EQ(page_.failed, 1);
}

TEST_F(Buying, ADiscountIsGoodForOnePurchase) {
  DateHelper::share()->setWebTime(static_cast<uint32_t>(engine::Clock::now().seconds));
  StoreHelper* store = StoreHelper::share();
  store->InitializeGoldStore();
  int due = store->withDiscount(250);
  ASSERT_LT(due, 250);
  auto buy = [&](bool cheaper) {
    if (cheaper) store->setIsDiscount(true);
    page_.pay_unify(PayId::Gold, 250, 270000, 1, 2);
    pass(1);
  };
  GemHelper::share()->add(due - 1);
  buy(true);
  EXPECT_EQ(won(), 0);
  GemHelper::share()->add(251);
  buy(false);  // the discount of the refused purchase is gone
  EXPECT_EQ(gems(), due);
  EXPECT_TRUE(store->getIsHaveDiscount());
  buy(true);
  EXPECT_EQ(gems(), 0);
  EXPECT_EQ(won(), 540000);
  EXPECT_FALSE(store->getIsHaveDiscount());
  GemHelper::share()->add(250);
  buy(false);
  EXPECT_EQ(gems(), 0);
}

TEST_F(Buying, VipPlayersGetMoreForTheSame) {
  VipLevelHelper::countMoney(VipLevels::moneyOf(5));
  GemHelper::share()->add(120);
  page_.sellPack();
  pass(1);
  EXPECT_EQ(won(), 66000);
  int packs = SkillPropHelper::share()->GetSkillCount(SkillKind::kLock);
  page_.pay_unify(PayId::SkillPacks, 60, 20, 1, 2);
  pass(kFrame);
  EXPECT_EQ(SkillPropHelper::share()->GetSkillCount(SkillKind::kLock), packs + 21);
  EXPECT_EQ(won(), 66000);
}

// --- Gems for money ---

TEST_F(Buying, TheFirstPurchaseOfAPackBringsTwiceAsManyGems) {
  page_.payHW(1, 680, 0);
  EXPECT_EQ(shop_.asked.back(), "1,order1,680,0");
  EXPECT_TRUE(isOpen<LoadDialog>());
  shop_.payLast();
  pass(kFrame);
  EXPECT_EQ(gems(), 1360);
  EXPECT_EQ(VipLevelHelper::share()->getPayMoney(), 68);
  EXPECT_EQ(page_.gemsSold, 1);
  EXPECT_FALSE(isOpen<LoadDialog>());
  page_.payHW(1, 680, 0);
  shop_.payLast();
  pass(kFrame);
  EXPECT_EQ(gems(), 2040);
}

TEST_F(Buying, APaidOrderIsGrantedOnceHoweverOftenTheShopSaysSo) {
  page_.payHW(0, 680, 0);
  shop_.payLast();
  shop_.payLast();
  pass(1);
  shop_.payLast();
  pass(1);
  EXPECT_EQ(gems(), 680);
  EXPECT_EQ(ExchangeHelper::share()->getPayMoney(), 68);
  EXPECT_EQ(page_.gemsSold, 1);
}

TEST_F(Buying, EachOrderHasANumberOfItsOwnWhateverThePhoneGives) {
  GemHelper::share()->add(60);
  std::set<std::string> requests;
  for (const char* number : {"", "7", "1,2"}) {
    SCOPED_TRACE(number);
    shop_.number = number;
    int before = gems();
    page_.payHW(0, 680, 0);
    Shop::say(ShellAnswer::NotPaid, "");
    pass(1);
    page_.sellPack();
    pass(1);
    page_.payHW(0, 680, 0);
    for (int i = 0; i < 3; ++i) shop_.payLast();
    pass(1);
    EXPECT_EQ(gems() - before, 680 - 60) << "only one of the two orders was paid";
    Shop::say(ShellAnswer::Paid, Shop::answerTo(*(shop_.asked.end() - 2)));
    pass(1);
    EXPECT_EQ(gems() - before, 2 * 680 - 60) << "the other order was paid after all";
  }
  for (const std::string& request : shop_.asked) {
    EXPECT_TRUE(requests.insert(request).second) << request;
    EXPECT_EQ(std::count(request.begin(), request.end(), ','), 3) << request;
  }
}

TEST_F(Buying, AnAnswerWithoutANumberIsForTheOrderUnderWay) {
  page_.payHW(0, 5880, 0);
  Shop::say(ShellAnswer::NotPaid, "");
  pass(1);
  for (int i = 0; i < 2; ++i) {
    page_.payHW(0, 680, 0);
    Shop::say(ShellAnswer::Paid, "0,,680");
    Shop::say(ShellAnswer::Paid, "0,,680");
    pass(1);
  }
  EXPECT_EQ(gems(), 2 * 680);
  EXPECT_EQ(page_.gemsSold, 2);
}

TEST_F(Buying, AnEmptyAnswerBringsNothingAndEndsTheWaiting) {
  page_.payHW(0, 680, 0);
  Shop::say(ShellAnswer::Paid, "");
  pass(1);
  EXPECT_EQ(gems(), 0);
  EXPECT_FALSE(isOpen<LoadDialog>());
  EXPECT_FALSE(PayBase::isBuying());
  shop_.payLast();
  pass(1);
  EXPECT_EQ(gems(), 680);
}

TEST_F(Buying, AnOrderBringsTheGemsThatWereOrderedWhateverTheShopSays) {
  for (const char* gemsSaid : {"", ",0", ",99999"}) {
    page_.payHW(0, 60, 0);
    std::string order = shop_.asked.back().substr(0, shop_.asked.back().find(",60"));
    Shop::say(ShellAnswer::Paid, order + gemsSaid);
    pass(1);
  }
  EXPECT_EQ(gems(), 180);
  EXPECT_EQ(VipLevelHelper::share()->getPayMoney(), 18);
  // The ledger doesn't know this order, so the shop's number of gems counts.
  Shop::say(ShellAnswer::Paid, "0,paid elsewhere");
  Shop::say(ShellAnswer::Paid, "0,paid elsewhere,250");
  Shop::say(ShellAnswer::Paid, "0,paid elsewhere,250");
  pass(1);
  EXPECT_EQ(gems(), 430);
}

TEST_F(Buying, APaidOrderIsRememberedHoweverMuchIsBoughtLater) {
  page_.payHW(0, 680, 0);
  shop_.payLast();
  pass(1);
  IDFAHelper* ledger = IDFAHelper::share();
  for (int i = 0; i < 300; ++i) {
    ledger->AddPayRecord("later" + std::to_string(i), "qx001", 0, 0);
    ledger->SetPayRecord("later" + std::to_string(i));
  }
  page_.payHW(0, 60, 0);
  Shop::say(ShellAnswer::Paid, Shop::answerTo(shop_.asked.front()));
  pass(1);
  EXPECT_EQ(gems(), 680);
  shop_.payLast();
  pass(1);
  EXPECT_EQ(gems(), 740);
}

TEST_F(Buying, AnAnswerWithoutItsPageStillBringsTheGems) {
  {
    Seller closing;
    closing.payHW(0, 120, 0);
  }
  EXPECT_FALSE(isOpen<LoadDialog>());
  page_.payHW(0, 60, 0);
  Shop::say(ShellAnswer::Paid, Shop::answerTo(shop_.asked.front()));
  pass(1);
  EXPECT_EQ(gems(), 120);
  EXPECT_EQ(page_.gemsSold, 0) << "that was another page's order";
  shop_.payLast();
  pass(1);
  EXPECT_EQ(gems(), 120 + 60);
  EXPECT_EQ(page_.gemsSold, 1);
}

TEST_F(Buying, APaymentThatFailsChangesNothing) {
  page_.payHW(0, 680, 0);
  Shop::say(ShellAnswer::NotPaid, "");
  pass(1);
  EXPECT_EQ(gems(), 0);
  EXPECT_EQ(page_.gemsFailed, 1);
  EXPECT_FALSE(isOpen<LoadDialog>());
  EXPECT_FALSE(PayBase::isBuying());
}

TEST_F(Buying, NoMoneyIsAskedForWhileTheDiskIsFull) {
  engine::Files::setWritablePath("/proc/nowhere");
  page_.payHW(0, 680, 0);
  EXPECT_TRUE(shop_.asked.empty());
  EXPECT_EQ(page_.gemsFailed, 1);
  engine::Files::setWritablePath(folder_.path());
}

// Shows the offer of the first pack, which is sold once.
class FirstPack : public Buying {
 protected:
  FirstPack() {
    offer_ = FirstPayDialog::create();
    scene_->add(offer_.get());
    pass(1);
  }
  void pressBuy() {
    auto* button = offer_->find<LayoutGroup>()->root()->get("FirstPayDialog_BtnPay2");
    tap(button->toScreen({}));
  }
  engine::Ref<FirstPayDialog> offer_;
};

TEST_F(FirstPack, ItsGemsAreBoughtOnTheWayAndItIsSoldOnce) {
  pressBuy();
  ASSERT_EQ(shop_.asked.size(), 1u);
  pressBuy();  // the shop is still open
  shop_.payLast();
  pass(0.5f);
  EXPECT_EQ(won(), FirstPayDialog::kGold);
  EXPECT_EQ(gems(), 0);
  pressBuy();  // the coins still fly
  pass(3);
  EXPECT_EQ(shop_.asked.size(), 1u);
  EXPECT_TRUE(offer_->isClosing());
}

TEST_F(FirstPack, WhoHasPaidAndWasCutOffDoesNotPayAgain) {
  IDFAHelper::share();  // as the game's start does
  Shop::say(ShellAnswer::Paid, "3,of an earlier start,60");
  pass(1);
  EXPECT_EQ(gems(), 60);
  pressBuy();
  pass(0.5f);
  EXPECT_TRUE(shop_.asked.empty());
  EXPECT_EQ(won(), FirstPayDialog::kGold);
}

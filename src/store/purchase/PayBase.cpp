#include "store/purchase/PayBase.h"

#include <algorithm>

#include "app/bridge/JniSink.h"
#include "app/bridge/PayPoints.h"
#include "app/bridge/ShellCommands.h"
#include "core/Notices.h"
#include "core/texts/Texts.h"
#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/base/Scheduler.h"
#include "engine/base/Text.h"
#include "engine/files/Files.h"
#include "engine/scene/Director.h"
#include "progression/bag/GemHelper.h"
#include "server/PanStatisticsHelper.h"
#include "server/Talk.h"
#include "server/messages/GameMessages.h"
#include "server/player/UserScoreHelper.h"
#include "server/player/VipLevels.h"
#include "store/IDFAHelper.h"
#include "store/ReissueOrderHelper.h"
#include "store/StoreHelper.h"
#include "store/purchase/Purchases.h"
#include "store/shop/StoreJumpDialog.h"
#include "ui/LoadDialog.h"
#include "ui/PopDialog.h"
#include "ui/SocketSink.h"
#include "ui/numbers/GameScoreProxy.h"

namespace {

constexpr float kLongestWait = 180;  // s, not counting the time in the phone's shop
constexpr int kNoAnswerText = 2458;
constexpr int kNotPaidText = 556;

// The seller whose order is under way.
engine::Weak<PayBaseCallback>& buyer() {
  static engine::Weak<PayBaseCallback> buyer;
  return buyer;
}

// A unique number for an order. If the shell gives none, or one that was used before, the time is added to
// it. It is sent in a list between commas, so it must not contain any.
std::string newOrder() {
  std::string given = JniSink::share()->getOffset();
  std::replace(given.begin(), given.end(), ',', '_');
  std::string order = given;
  IDFAHelper* ledger = IDFAHelper::share();
  for (int64_t time = engine::Clock::now().seconds; order.empty() || ledger->isKnown(order); ++time)
    order = given + "-" + std::to_string(time);
  return order;
}

void offerGems(int missing) {
  engine::Scene* scene = engine::Director::runningScene();
  if (!scene) return;
  StoreJumpDialog* offer = StoreJumpDialog::create();
  offer->setMissing(missing);
  scene->add(offer);
}

}  // namespace

void PayBaseCallback::payCallback(int code, const std::string& text) {
  if (m_pPayBase) m_pPayBase->payCallback(code, text);
}

void PayBaseCallback::payZQCallback(int code, const std::string& text) {
  if (m_pPayBase) m_pPayBase->payZQCallback(code, text);
}

void PayBaseCallback::scoreFlyFinish() {
  if (m_pPayBase) m_pPayBase->scoreFlyFinish();
}

void PayBaseCallback::giveUp(float) {
  if (m_pPayBase) m_pPayBase->giveUp();
}

PayBase::PayBase() : m_pCallback(new PayBaseCallback(this)) {}

PayBase::~PayBase() {
  if (buyer().get() == m_pCallback.get()) {
    end();
    LoadDialog::removeLoadLayer();
  }
  m_pCallback->leave();
}

bool PayBase::isBuying() {
  return buyer().get() != nullptr;
}

void PayBase::begin(const std::string& order) {
  order_ = order;
  buyer() = m_pCallback.get();
}

// A discount is good for one order, whatever becomes of it.
void PayBase::end() {
  engine::Scheduler::stop({m_pCallback.get(), &PayBaseCallback::giveUp});
  JniSink::share()->destoryJniRes(m_pCallback.get());
  StoreHelper::share()->setIsDiscount(false);
  order_.clear();
  buyer() = nullptr;
}

void PayBase::scoreFlyFinish() {
  notice::ScoreFlyFinish.post();
}

// --- Goods for gems ---

void PayBase::pay_unify(int id, int price, int amount, int count, int seller) {
  if (isBuying()) return;
  int missing = StoreHelper::share()->dueFor(price) - GemHelper::share()->getCount();
  if (missing > 0) {
    StoreHelper::share()->setIsDiscount(false);
    return offerGems(missing);
  }
  begin(newOrder());
  m_iGoodsKind = seller;
  constexpr int kHundredths = 100;
  JniSink::share()->SkyPayMoney(
      {m_pCallback.get(), &PayBaseCallback::payCallback},
      engine::format("%d,%d,%d,%d,%d,%s,%s", id, price * kHundredths, amount, count, seller, order_.c_str(),
                     PanStatisticsHelper::share()->getPayEntrance().c_str()));
}

void PayBase::sell(const PayPointInfo& pack, int seller) {
  pay_unify(pack.iPayId, pack.iPrice, pack.iAmount, 1, seller);
}

void PayBase::sell(int id, int seller) {
  sell(payPoint(id), seller);
}

void PayBase::payCallback(int code, const std::string& text) {
  if (code == ShellAnswer::GemsMessage) PopDialog::createSimpleMsg(text);
  if (code == ShellAnswer::GemsNotPaid) {
    end();
    payError(text);
    LoadDialog::removeLoadLayer();
  }
  if (code == ShellAnswer::GemsPaid && (text.empty() || text == order_)) grant(order_);
}

// What was ordered is looked up in the ledger, so that nothing can have changed since.
void PayBase::grant(std::string order) {
  IDFAHelper* ledger = IDFAHelper::share();
  StoreHelper* store = StoreHelper::share();
  IDFAHelper::Order bought = ledger->GetPayValue(order);
  int due = store->dueFor(bought.price);
  bool hadDiscount = store->getIsDiscount();
  end();
  if (bought.isGranted) return;
  if (bought.payId == 0) {
    engine::Log::error("order %s is for nothing that is sold", order.c_str());
    return payError(order);
  }
  if (int missing = due - GemHelper::share()->getCount(); missing > 0) {
    payError(order);
    return offerGems(missing);
  }
  int64_t goldBefore = ownGold();
  ledger->SetPayRecord(order);
  GemHelper::share()->sub(due);
  engine::Touches::endQuickTaps();  // a second tap would pay again
  if (hadDiscount) store->setIsHaveDiscount(false);
  PaySuccessInfo paid;
  paid.payId = static_cast<uint8_t>(bought.payId);
  paid.payMoney = bought.price / VipLevels::kGemsForMoney;
  paid.amount = bought.amount;
  paid.goodsKind = m_iGoodsKind;
  ask(paid);
  paySuccess(order);
  engine::Files::startSaving();
  if (bought.payId == PayId::SkillPacks || bought.amount == 0) sayBought();
  showGoods(bought.payId, goldBefore);
}

void PayBase::sayBought() {
  PopDialog::say(text::kBought);
}

// Coins fly for all the gold that has come, including the share that VIPs get.
void PayBase::showGoods(int id, int64_t goldBefore) {
  int64_t won = ownGold() - goldBefore;
  if (id != PayId::SkillPacks)
    GameScoreProxy::share()->flyScore(GameScoreProxy::ownScore(), won, true,
                                      {m_pCallback.get(), &PayBaseCallback::scoreFlyFinish});
  if (SocketSink::g_pSocketSink) SocketSink::g_pSocketSink->UpdateFreeFlag();
  LoadDialog::removeLoadLayer();
}

// --- Gems for money ---

void PayBase::payHW(int payDoor, int gems, int type) {
  if (isBuying()) return;
  std::string order = newOrder();
  IDFAHelper::share()->AddPayRecord(order, "", gems, payDoor);
  // An order that the disk doesn't know could be lost after it was paid.
  if (!engine::Files::flush()) {
    payErrorHW(order);
    return PopDialog::say(text::kDiskFull);
  }
  LoadDialog::create();
  begin(order);
  engine::Scheduler::once({m_pCallback.get(), &PayBaseCallback::giveUp}, kLongestWait);
  JniSink::share()->HWPay({m_pCallback.get(), &PayBaseCallback::payZQCallback},
                          engine::format("%d,%s,%d,%d", payDoor, order.c_str(), gems, type));
}

// The shop hasn't answered. If the player has paid after all, the shop will say so one day, and the ledger
// gives the gems.
void PayBase::giveUp() {
  end();
  LoadDialog::removeLoadLayer();
  payErrorHW("");
  PopDialog::say(kNoAnswerText);
}

void PayBase::payZQCallback(int code, const std::string& text) {
  if (code == ShellAnswer::NotPaid) {
    end();
    LoadDialog::removeLoadLayer();
    payErrorHW(text);
    if (!IDFAHelper::share()->getIsQuorvel()) return PopDialog::say(kNotPaidText);
    PopDialog::say(text::kWait);
    notice::BackGameZQ.post();
  }
  if (code != ShellAnswer::Paid) return;
  if (text.empty()) return giveUp();
  // The gems that the ledger has just given may be an earlier order's.
  if (!IDFAHelper::share()->GetPayValue(order_).isGranted) return;
  end();
  LoadDialog::removeLoadLayer();
  paySuccessHW(text);
  notice::ScoreFlyFinish.post();
}

#pragma once

#include <string>

#include "app/bridge/PayPoints.h"
#include "engine/base/Object.h"
#include "server/CLobbyDataSink.h"

class PayBase;

// Receives the answers to a seller's orders. It may outlive the seller, and then ignores them.
class PayBaseCallback : public engine::Object {
 public:
  explicit PayBaseCallback(PayBase* seller) : m_pPayBase(seller) {}
  void payCallback(int code, const std::string& text);
  void payZQCallback(int code, const std::string& text);
  void scoreFlyFinish();
  void giveUp(float);
  void leave() { m_pPayBase = nullptr; }

 private:
  PayBase* m_pPayBase;
};

// The second base class of every dialog or page that sells something: the tabs of the store, offers, events.
//
//   class GoldFishDialog : public Dialog, public PayBase {
//     void buy() { sell(PayId::CrazyWheelTurn, SellerId::CrazyWheel); }
//     void paySuccess(const std::string&) override { showTurns(); }
//   };
//
// Goods cost gems. The answer comes on a later frame: then the gems are taken, the game server gives the
// goods (Purchases.cpp) and the page shows what has changed, all between two savings of the game, so that a
// purchase is whole or never was. Gems themselves cost money, which the phone's shop takes.
//
// There is one order at a time in the whole game. It ends with its answer or with its page.
//
// HOW SOMETHING NEW IS SOLD.
//   - app/bridge/PayPoints.h: a name in PayId, and a line behind the last, with its price, the gold that
//     comes with it (or 0), that name, and a code that nothing else has;
//   - Purchases.h: a name for the page in SellerId;
//   - Purchases.cpp: what the player gets besides the gold, in giveGoods();
//   - the page derives from PayBase, as above. payPoint() tells it the price to show.
class PayBase : public CLobbyDataSink {
 public:
  PayBase();
  ~PayBase() override;

  // Sells goods with a single price, which is all but gold and skill packs. `id` is a PayId. A player with
  // too few gems is asked whether he wants more.
  void sell(int id, int seller);
  // Sells one of several packs.
  void sell(const PayPointInfo& pack, int seller);
  // The same by id, price and amount, which together have to be a line of PayPoints.h.
  void pay_unify(int id, int price, int amount, int count, int seller);
  // Sells gems for money. The answer repeats `payDoor`: pages that spend the gems at once know their own
  // orders by it.
  void payHW(int payDoor, int gems, int type);

  // Whether an order is under way.
  static bool isBuying();

  // --- Nothing in the game calls these (store/unused/SparePurchases.cpp) ---

  // For a shop that asks before it sells: what it offers, "id,price,amount"; and what the buttons of its
  // question do.
  void DianXinPayBack(const std::string& offer);
  void PayConfirm();
  void PayCancel();
  // For goods that were paid outside the game. The second one also shows them to the player.
  bool SendPaySuccess(const std::string& order, int money, int amount, int pearls, uint8_t id);
  void OffsetSuccess(int money, int amount, int id);
  // True for most editions, which take money themselves; one edition leaves that to its store.
  static bool isSpecialChannel();
  // For pages that show what a purchase has paid back.
  virtual void onPayFanLi() {}

 protected:
  // The player has got the goods.
  virtual void paySuccess(const std::string& /*order*/) {}
  // Tells the player that the goods are his. Isn't called when gold comes with them: its flying coins say
  // enough.
  virtual void sayBought();
  // The order came to nothing.
  virtual void payError(const std::string& /*order*/) {}
  // The coins have landed.
  virtual void scoreFlyFinish();
  // As paySuccess() and payError(), but for an order of gems. `answer` is "door,order,gems".
  virtual void paySuccessHW(const std::string& /*answer*/) {}
  virtual void payErrorHW(const std::string& /*answer*/) {}

 private:
  friend class PayBaseCallback;

  void payCallback(int code, const std::string& order);
  void payZQCallback(int code, const std::string& text);
  void begin(const std::string& order);
  void giveUp();
  void end();
  void grant(std::string order);
  void showGoods(int id, int64_t goldBefore);

  engine::Ref<PayBaseCallback> m_pCallback;
  std::string order_;  // the order under way
  int m_iGoodsKind = 0;
  struct Offer {
    int id = 0, price = 0, amount = 0;
  };
  Offer offer_;  // of DianXinPayBack
};

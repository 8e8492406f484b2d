#pragma once

#include <vector>

#include "store/purchase/PayBase.h"
#include "ui/Dialog.h"

// How would the player like to pay? Two editions of the game ask before they open the phone's shop; the
// others open it at once.
class PayTypeLayer : public Dialog {
 public:
  // Buys gems for the page, with that question or without.
  static void pay(LayoutLayer* page, PayBase* seller, int payDoor, int gems);

  // `seller` is the page that the question stands on.
  explicit PayTypeLayer(PayBase* seller);
  void SetPayInfo(int payDoor, int gems);
  void ShowHWPayUI() { offer({kWallet, kPhone}); }

  // --- Nothing in the game calls these: they are for goods sold for money, and for other ways to pay ---

  void SetPayInfo(int amount, int payId, int price, int goodsKind);
  void ShowQuenXarPayUI() { offer({kWallet, kPhone}); }
  void ShowKavrinPayUI() { offer({kMessage, kOther}); }
  // Text messages pay small prices only.
  void ShowChongPayUI(int price);

 private:
  enum Way { kWallet, kPhone, kMessage, kCard, kOther, kWays };

  void fill() override;
  void offer(const std::vector<Way>& ways);
  void byWallet() { choose(kWallet); }
  void byPhone() { choose(kPhone); }
  void byMessage() { choose(kMessage); }
  void byCard() { choose(kCard); }
  void byOther() { choose(kOther); }
  void choose(Way way);
  void PayTypePay(int method);

  PayBase* m_pPayBase;
  std::vector<Way> ways_ = {kWallet, kPhone};
  int m_iPayDoor = 0;
  int m_iGems = 0;  // 0 = the player is paying for goods, not gems
  int m_iAmount = 0;
  int m_iPayId = 0;
  int m_iPrice = 0;
  int m_iGoodsKind = 0;
};

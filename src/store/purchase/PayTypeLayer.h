#pragma once

#include "store/purchase/PayBase.h"
#include "ui/Dialog.h"

// How would the player like to pay? Two editions of the game ask before they open the phone's shop; the
// others open it at once.
class PayTypeLayer : public Dialog {
 public:
  // Buys gems for the page, with that question or without.
  static void pay(LayoutLayer* page, PayBase* seller, int payDoor, int gems);
  PayTypeLayer(PayBase* seller, int payDoor, int gems);

 private:
  enum Method { kWallet = 0, kPhone = 1, kCard = 3 };

  void payByWallet() { PayTypePay(kWallet); }
  void payByPhone() { PayTypePay(kPhone); }
  void PayTypePay(int method);

  PayBase* m_pPayBase;  // of the page that the question stands on
  int m_iPayDoor;
  int m_iGems;
};

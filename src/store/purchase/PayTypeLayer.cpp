#include "store/purchase/PayTypeLayer.h"

#include "core/Editions.h"
#include "core/texts/FileString.h"
#include "server/ServerConfig.h"
#include "store/purchase/Purchases.h"
#include "ui/OpenOver.h"

namespace {

constexpr int kAboveThePage = 2000;  // z

constexpr const char* kButtons[] = {"Btn_ZhiFuBao", "Btn_WeiXin", "Btn_DuanXin", "Btn_YinLian",
                                    "Btn_OtherPay"};

bool isChoiceOffered() {
  constexpr int kCountry = 2;
  return edition::asksHowToPay(FileString::getChannelByFile()) &&
         FileString::getCountryByFile() == kCountry &&
         ServerConfig::share()->GetChannelCfg().bShowUniPin == 1;
}

}  // namespace

void PayTypeLayer::pay(LayoutLayer* page, PayBase* seller, int payDoor, int gems) {
  if (!isChoiceOffered()) return seller->payHW(payDoor, gems, 0);
  auto* question = new PayTypeLayer(seller);
  question->SetPayInfo(payDoor, gems);
  question->ShowHWPayUI();
  openOver(page, question);
}

PayTypeLayer::PayTypeLayer(PayBase* seller) : Dialog("PayType.json"), m_pPayBase(seller) {
  setInitalZOlder(kAboveThePage);
  on(kButtons[kWallet], &PayTypeLayer::byWallet);
  on(kButtons[kPhone], &PayTypeLayer::byPhone);
  on(kButtons[kMessage], &PayTypeLayer::byMessage);
  on(kButtons[kCard], &PayTypeLayer::byCard);
  on(kButtons[kOther], &PayTypeLayer::byOther);
  notice::ScoreFlyFinish.listen({this, &PayTypeLayer::destroy});
}

void PayTypeLayer::SetPayInfo(int payDoor, int gems) {
  m_iPayDoor = payDoor;
  m_iGems = gems;
}

void PayTypeLayer::SetPayInfo(int amount, int payId, int price, int goodsKind) {
  m_iGems = 0;
  m_iAmount = amount;
  m_iPayId = payId;
  m_iPrice = price;
  m_iGoodsKind = goodsKind;
}

void PayTypeLayer::ShowChongPayUI(int price) {
  constexpr int kMostByMessage = 29;
  price <= kMostByMessage ? offer({kMessage, kPhone, kWallet}) : offer({kPhone, kWallet});
}

void PayTypeLayer::offer(const std::vector<Way>& ways) {
  ways_ = ways;
  if (root()) fill();
}

void PayTypeLayer::fill() {
  for (const char* button : kButtons) showButton(get(button), false);
  auto count = static_cast<float>(ways_.size());
  float apart = count > 2 ? 186 : 252;
  float x = (root()->size().width - apart * (count - 1)) / 2;
  for (Way way : ways_) {
    engine::Widget* button = get(kButtons[way]);
    showButton(button, true);
    button->setScale(count > 2 ? 0.75f : 1);
    button->setPosition({x, button->position().y});
    x += apart;
  }
}

// A player who buys gems by wallet or phone may try another way until he has them.
void PayTypeLayer::choose(Way way) {
  static constexpr int kMethods[kWays] = {0, 1, 1, 3, 0};
  static constexpr int kWalletForGoods = 2, kPhoneForGoods = 4, kNewPhoneForGoods = 5;
  int method = kMethods[way];
  if (m_iGems == 0 && way == kWallet) method = kWalletForGoods;
  if (m_iGems == 0 && way == kPhone)
    method = ServerConfig::share()->GetChannelCfg().bWeiXin ? kNewPhoneForGoods : kPhoneForGoods;
  PayTypePay(method);
  if (m_iGems == 0 || way > kPhone) destroy();
}

void PayTypeLayer::PayTypePay(int method) {
  if (m_iGems > 0) return m_pPayBase->payHW(m_iPayDoor, m_iGems, method);
  m_pPayBase->pay_unify(m_iPayId, m_iPrice, m_iAmount, method, m_iGoodsKind);
}

#include "store/purchase/PayTypeLayer.h"

#include "core/texts/FileString.h"
#include "server/ServerConfig.h"
#include "store/purchase/Purchases.h"
#include "ui/OpenOver.h"

namespace {

constexpr int kAboveThePage = 2000;  // z

bool isChoiceOffered() {
  int channel = FileString::getChannelByFile();
  constexpr int kCountry = 2;
  return (channel == 808 || channel == 810) && FileString::getCountryByFile() == kCountry &&
         ServerConfig::share()->GetChannelCfg().bShowUniPin == 1;
}

}  // namespace

void PayTypeLayer::pay(LayoutLayer* page, PayBase* seller, int payDoor, int gems) {
  if (!isChoiceOffered()) return seller->payHW(payDoor, gems, kWallet);
  openOver(page, new PayTypeLayer(seller, payDoor, gems));
}

// It stays open until the gems are there, so that another way can be tried.
PayTypeLayer::PayTypeLayer(PayBase* seller, int payDoor, int gems)
    : Dialog("PayType.json"), m_pPayBase(seller), m_iPayDoor(payDoor), m_iGems(gems) {
  setInitalZOlder(kAboveThePage);
  on("Btn_ZhiFuBao", &PayTypeLayer::payByWallet);
  on("Btn_WeiXin", &PayTypeLayer::payByPhone);
  notice::ScoreFlyFinish.listen({this, &PayTypeLayer::destroy});
}

void PayTypeLayer::PayTypePay(int method) {
  m_pPayBase->payHW(m_iPayDoor, m_iGems, method);
}

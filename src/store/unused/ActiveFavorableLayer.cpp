#include "store/unused/ActiveFavorableLayer.h"

#include "app/bridge/JniSink.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/action/Action.h"
#include "engine/scene/Sprite.h"
#include "progression/bag/GemHelper.h"
#include "server/PanStatisticsHelper.h"
#include "server/ServerConfig.h"
#include "store/purchase/Purchases.h"
#include "store/vip/VipDialog.h"
#include "ui/OpenOver.h"
#include "ui/PopDialog.h"

namespace {

constexpr int kOffers = 8;
constexpr int kHiddenOffer = 2;
constexpr int kSeller = 2;
constexpr int kEntrance = 2;  // in the statistics of purchases
constexpr int kSkillPacksText = 473;
constexpr int kServiceUse = 1503;  // in the usage counters

}  // namespace

ActiveFavorableLayer::ActiveFavorableLayer() : Dialog("ActiveFavorableLayer.json") {
  on("Btn_Back", &ActiveFavorableLayer::destroy);
  on("Btn_Offer_{}", &ActiveFavorableLayer::buy);
  on("Btn_HuiYuanTeQuan", &ActiveFavorableLayer::showVip);
  on("Btn_OnlineCustomer", &ActiveFavorableLayer::askForHelp);
}

void ActiveFavorableLayer::fill() {
  PanStatisticsHelper::share()->setSub2ID(kEntrance);
  write(get("Label_Describe"), FileString::translated(ServerConfig::share()->GetChannelCfg().describle));
  write(get("Label_Date"), FileString::translated(ServerConfig::share()->GetChannelCfg().favorabledate));
  setRows("Btn_Offer_0", kOffers - 1, &ActiveFavorableLayer::fillOffer);
}

void ActiveFavorableLayer::fillOffer(engine::Widget* button, int number) {
  if (number >= kHiddenOffer) ++number;
  ActiveFavorableCfg offer = ServerConfig::share()->GetActiveFavorableCfg(number);
  bool isGold = offer.type == PayId::Gold;
  button->setName(numbered("Btn_Offer_{}", number));
  showPicture(button->get("Img_What"), isGold ? "Icon_StoreDialog_Score_3.png" : "Img_UserInfo_SkillBag.png");
  write(button->get("Label_Amount"), grouped(offer.favorablescore));
  write(button->get("Label_More"),
        isGold ? "+" + std::to_string(offer.backrate) + "%" : FileString::getStringByID(kSkillPacksText));
  showPrice(button->get("Label_Price"), offer.money, GemHelper::share()->getCount());
}

void ActiveFavorableLayer::buy(int number) {
  ActiveFavorableCfg offer = ServerConfig::share()->GetActiveFavorableCfg(number);
  if (isBuying()) return;
  bought_ = offer.type;
  pay_unify(offer.type, offer.money, offer.favorablescore, 1, kSeller);
}

void ActiveFavorableLayer::paySuccess(const std::string&) {
  fill();
  if (bought_ == PayId::SkillPacks) getSkillPackAni();
}

void ActiveFavorableLayer::getSkillPackAni() {
  using namespace engine;
  constexpr float kHeight = 200;
  Sprite* pack = Sprite::create("Img_UserInfo_SkillBag.png");
  pack->setPosition({570, 280});
  add(pack, 10);
  pack->run(sequence({moveBy(0.4f, {0, kHeight}), moveBy(0.7f, {0, -kHeight}),
                      call({this, &ActiveFavorableLayer::destroy})}));
}

void ActiveFavorableLayer::showVip() {
  openOver(this, VipDialog::create());
}

void ActiveFavorableLayer::askForHelp() {
  if (ServerConfig::share()->GetChannelCfg().bCustomer == 0) {
    PopDialog::say(text::kServiceClosed);
    return;
  }
  JniSink::share()->OnlineCustomer({}, "");
  PanStatisticsHelper::share()->useFunction(kServiceUse, 0);
}

#include "activities/festival/ActivityFestival.h"

#include "activities/calendar/HolidayActiveHelper.h"
#include "activities/festival/ActivityFestivalHelper.h"
#include "app/bridge/PayPoints.h"
#include "core/texts/FileString.h"
#include "server/PanStatisticsHelper.h"
#include "server/Talk.h"
#include "store/purchase/Purchases.h"

using Festival = ActivityFestivalHelper;

namespace {

constexpr int kTomorrowText = 2652;
constexpr int kNextFestivalText = 3260;
constexpr int kPage = 10;  // in the statistics of purchases

}  // namespace

ActivityFestival::ActivityFestival() : EventPage("ActivityFestival.json") {
  on("Button_Get", &ActivityFestival::takeCoins);
  on("Button_Pay{}", &ActivityFestival::buy);
  on("Btn_Status_{}", &ActivityFestival::exchange);
  hear(&ActivityFestival::given);
  PanStatisticsHelper::share()->setSub1ID(kPage);
}

void ActivityFestival::update() {
  Festival* festival = Festival::share();
  write(get("AtlasLabel_FestivalScore"), festival->GetFestivalScore());
  showButton(get("Button_Get"), festival->IsGetFreeFestivalScore());
  bool goesOn = HolidayActiveHelper::share()->IsOpenTomorrow(event::kFestival);
  get("Label_Tomorrow")->setVisible(!festival->IsGetFreeFestivalScore());
  write(get("Label_Tomorrow"), FileString::getStringByID(goesOn ? kTomorrowText : kNextFestivalText));
  for (int offer = 0; offer < Festival::kOffers; ++offer) {
    auto [prize, coins] = Festival::GetFestivalPrizeInfo(offer);
    bool isEnough = festival->GetFestivalScore() >= coins;
    engine::Widget* cell = get("Cell_{}", offer);
    showPrize(cell, prize, 80);
    showPicture(cell, isEnough ? "Img_Kit_Cell_Gold.png" : "Img_Kit_Cell.png");
    engine::Widget* button = get("Btn_Status_{}", offer);
    write(button->get("Label_Coins"), coins);
    showUsable(button, isEnough);
  }
}

void ActivityFestival::takeCoins() {
  ask(FestivalCoinsRequest{});
}

void ActivityFestival::buy(int pack) {
  constexpr int kPacks[] = {PayId::FestivalSmall, PayId::FestivalMiddle, PayId::FestivalLarge};
  bought_ = payPoint(kPacks[pack]).iPrice;  // a coin for each gem
  PanStatisticsHelper::share()->setSub2ID(kPage);
  sell(kPacks[pack], SellerId::Festival);
}

void ActivityFestival::sayBought() {
  showBought({{kFestivalCoinPrize, bought_}});
}

void ActivityFestival::exchange(int offer) {
  ask(FestivalRequest{offer});
}

void ActivityFestival::given(const FestivalAnswer& answer) {
  celebrate({answer.won});
}

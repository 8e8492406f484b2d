#include "store/quickpay/QuickPayLayer.h"

#include "core/texts/FileString.h"
#include "core/texts/TextTools.h"
#include "engine/base/Scheduler.h"
#include "net/usage/TimeStatisticsHelper.h"
#include "progression/bag/GemHelper.h"
#include "progression/freegold/adverts/ADPopDialog.h"
#include "progression/freegold/relief/FirstAidHelper.h"
#include "progression/vip/VipLevelHelper.h"
#include "server/Talk.h"
#include "server/player/UserScoreHelper.h"
#include "server/player/VipLevels.h"
#include "store/purchase/PayTypeLayer.h"
#include "store/purchase/PurchaseMarks.h"
#include "store/purchase/Purchases.h"
#include "ui/GameHelper.h"
#include "ui/OpenOver.h"
#include "ui/PopDialog.h"
#include "ui/SocketSink.h"
#include "ui/numbers/GameScoreProxy.h"
#include "ui/numbers/NumberHelper.h"

using namespace engine;

namespace {

constexpr int kPackText = 1473;
constexpr int kOfferText = 1475;
constexpr int kDoor = 5;  // payDoor of the gems that are bought for the pack

// Which pack is on sale depends on the last one bought. That is saved as its price in gems, divided by 10.
constexpr int kSmallPackBought = 6;
constexpr int kNewPlayer = 4 * 3600;  // s of play for which a player who never paid counts as new

}  // namespace

QuickPayLayer::QuickPayLayer() : Dialog("QuickPay.json") {
  on("Btn_Pay", &QuickPayLayer::buy);
  on("Button_13", &QuickPayLayer::takeRelief);
  on("Btn_Close", &QuickPayLayer::close);
  hear(&QuickPayLayer::relieved);
}

void QuickPayLayer::SetOpenStatus(uint8_t status) {
  status_ = status;
  setJsonFile(status == kReliefPage ? "QuickPay.json" : "QuickPay1.json");
}

// As a page of another dialog it doesn't pop in, and leaves touches to the tabs beside it and the back key to
// that dialog.
void QuickPayLayer::display(bool shadow) {
  if (status_ != kReliefPage) Dialog::display(shadow);
}

void QuickPayLayer::fill() {
  if (status_ == kReliefPage) {
    setTouchPriority(Layer::kTouchPriority);
    setTouchSwallows(false);
    setKeysEnabled(false);
  } else {
    Touches::endQuickTaps(Touches::kUnasked);
  }
  showButton(get("Btn_Pay"), status_ != kRoomRelief);
  showButton(get("Button_13"), status_ != kRoomOffer);
  showPack();
  write(get("Label_Time"), "");
  if (status_ == kReliefPage && FirstAidHelper::share()->isDue()) {
    if (seconds_ == 0) seconds_ = FirstAidHelper::share()->waitingTime();
    Scheduler::every({this, &QuickPayLayer::UpdateFreeTime}, 1);
    UpdateFreeTime(0);
  }
  updateFirstAid();
}

// --- Relief ---

void QuickPayLayer::UpdateFreeTime(float) {
  bool waits = seconds_ > 0;
  if (waits) --seconds_;
  write(get("Label_Time"), waits ? FileString::fill("%02d:%02d", {seconds_ / 60 % 60, seconds_ % 60}) : "");
  showUsable(get("Button_13"), !waits);
  if (!waits) Scheduler::stop({this, &QuickPayLayer::UpdateFreeTime});
}

void QuickPayLayer::updateFirstAid() {
  int left = status_ == kRoomOffer ? 0 : FirstAidHelper::share()->getCount();
  showCount(get("Image_14"), get("AtlasLabel_11"), left);
}

void QuickPayLayer::takeRelief() {
  ReliefRequest request{status_, 0};
  if (!FirstAidHelper::share()->mayDouble()) {
    ask(request);
    return;
  }
  ADPopDialog* film = ADPopDialog::create();
  film->setPrizeInfo(FirstAidHelper::prizes(), request, ReliefRequest{status_, 1}, kReliefAdvert);
  openOver(this, film);
}

void QuickPayLayer::relieved(const ReliefAnswer& answer) {
  if (answer.gold <= 0) return void(PopDialog::createSimpleMsg(answer.text));
  GameScoreProxy::share()->flyScore(GameScoreProxy::ownScore(), answer.gold, true);
  NumberHelper::showWon(root(), get("Button_13")->position(), answer.gold);
  showUsable(get("Button_13"), false);
  updateFirstAid();
}

// --- The pack ---

PayPointInfo QuickPayLayer::GetQuickPayTimes() {
  switch (PurchaseMarks::share()->getQuickPayMoneyScore()) {
    case 0:
      return payPoint("qx002");
    case kSmallPackBought:
      return payPoint("qx004");
    default:
      return payPoint("qx001");
  }
}

void QuickPayLayer::showPack() {
  PayPointInfo pack = GetQuickPayTimes();
  write(get("Label_Pack"),
        FileString::getStringByID(status_ == kReliefPage ? kPackText : kOfferText, {grouped(pack.iAmount)}));
  showPrice(get("Label_Price"), pack.iPrice, GemHelper::share()->getCount());
}

// Gems that are missing are bought first, as many as the pack costs.
void QuickPayLayer::buy() {
  int price = GetQuickPayTimes().iPrice;
  GemHelper::share()->getCount() >= price ? buyPack() : PayTypeLayer::pay(this, this, kDoor, price);
}

void QuickPayLayer::paySuccessHW(const std::string& answer) {
  if (numberAt(answer) == kDoor) buyPack();
}

void QuickPayLayer::buyPack() {
  bought_ = GetQuickPayTimes();
  sell(bought_, SellerId::QuickPay);
}

void QuickPayLayer::paySuccess(const std::string&) {
  PurchaseMarks::share()->setQuickPayMoneyScore(bought_.iPrice / VipLevels::kGemsForMoney);
  PurchaseMarks::share()->setCloseTimesScore(0);
  status_ == kReliefPage ? showPack() : destroy();
}

// --- Closing ---

void QuickPayLayer::close() {
  if (status_ == kRoomOffer && SocketSink::g_pSocketSink) {
    helpOn();
    CloseQuick();
  }
  destroy();
}

void QuickPayLayer::helpOn() {
  SocketSink* room = SocketSink::g_pSocketSink;
  if (!room) return;
  if (ownGold() >= GameHelper::GetCustomMinCannon()) {
    room->AutoLowConnon();
  } else if (FirstAidHelper::share()->getCount() > 0) {
    room->UpdateShowQuickPayLayer(1);
  }
}

bool QuickPayLayer::countClosed() {
  PurchaseMarks* marks = PurchaseMarks::share();
  int closed = marks->getCloseTimesScore();
  bool isNew =
      VipLevelHelper::share()->getPayMoney() == 0 && TimeStatisticsHelper::share()->getTime() < kNewPlayer;
  bool again = closed < 1 || isNew;
  marks->setCloseTimesScore(again ? closed + 1 : 0);
  return again;
}

void QuickPayLayer::CloseQuick() {
  if (countClosed()) return;
  PurchaseMarks* marks = PurchaseMarks::share();
  int bought = marks->getQuickPayMoneyScore();
  marks->setQuickPayMoneyScore(bought == 0 || bought == kSmallPackBought ? 0 : kSmallPackBought);
}

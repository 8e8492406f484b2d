#include "activities/unused/FreeScoreLayer.h"

#include <algorithm>

#include "activities/holidaygift/HolidayGiftHelper.h"
#include "app/bridge/JniSink.h"
#include "core/config/Settings.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/files/KeyValueStore.h"
#include "engine/ui/TextField.h"
#include "progression/giftcodes/GiftPrizeInfo.h"
#include "progression/sharing/ShareHelper.h"
#include "progression/sharing/SharePrize.h"
#include "server/Talk.h"
#include "server/player/UserScoreHelper.h"
#include "ui/PopDialog.h"
#include "ui/effects/LongPress.h"
#include "ui/numbers/GameScoreProxy.h"

using namespace engine;

namespace {

constexpr int kPromotionGold = 1000;
constexpr float kLongPress = 3;  // s

constexpr const char* kTabs[] = {"Share", "Holiday", "Gift"};
constexpr int kTitles[] = {659, 2027, 660};

}  // namespace

FreeScoreLayer::FreeScoreLayer() : GiftCodeDialog("FreeScoreLayer.json") {
  on("Btn_Share_0", &FreeScoreLayer::showShare);
  on("Btn_Holiday_0", &FreeScoreLayer::showHoliday);
  on("Btn_Gift_0", &FreeScoreLayer::showGift);
  on("BtnFriend", &FreeScoreLayer::shareWithFriend);
  on("BtnWeiXin", &FreeScoreLayer::shareWithAll);
  on("BtnGetScore", &FreeScoreLayer::takeHolidayGift);
  on("Button_48", &FreeScoreLayer::receiveCode);
  hear(&FreeScoreLayer::holidayPaid);
}

void FreeScoreLayer::fill() {
  HolidayGiftHelper::share()->LoadHolidayCfg();
  showShare();
  add(LongPress::create({this, &FreeScoreLayer::showGift}, kLongPress));
}

void FreeScoreLayer::leave() {
  JniSink::share()->destoryJniRes(this);
  GiftCodeDialog::leave();
}

void FreeScoreLayer::InitPanel(Panel panel) {
  for (int tab : {kShare, kHoliday, kGift}) {
    std::string name = kTabs[tab];
    bool isChosen = tab == panel;
    get("Panel_" + name)->setVisible(isChosen);
    get("Panel_" + name)->setEnabled(isChosen);
    get("Btn_" + name + "_0")->setTouchable(!isChosen);
    get("Btn_" + name + "_1")->setVisible(isChosen);
  }
  write(get("Label_Title"), FileString::getStringByID(kTitles[panel]));
}

// --- Sharing ---

void FreeScoreLayer::showShare() {
  InitPanel(kShare);
  UpdateShareScore();
}

void FreeScoreLayer::UpdateShareScore() {
  ShareHelper* shares = ShareHelper::share();
  int limit = shares->getShareLimit(ShareHelper::kTimeline);
  int count = std::min(shares->getShareCount(ShareHelper::kTimeline), limit);
  write(get("LabelShare"), FileString::fill("(%d/%d)", {count, limit}));
}

void FreeScoreLayer::shareWithFriend() {
  JniSink::share()->TencentWeiXinShareFriend({this, &FreeScoreLayer::jniCallback}, "");
}

void FreeScoreLayer::shareWithAll() {
  JniSink::share()->TencentWeiXinShare({this, &FreeScoreLayer::jniCallback}, "");
}

void FreeScoreLayer::jniCallback(int command, const std::string& text) {
  SharePrize::answered(command, text);
  UpdateShareScore();
}

// --- The holiday ---

void FreeScoreLayer::showHoliday() {
  InitPanel(kHoliday);
  UpdateHolidayInfo();
}

void FreeScoreLayer::UpdateHolidayInfo() {
  HolidayGiftHelper* gifts = HolidayGiftHelper::share();
  HolidayInfo holiday = gifts->GetHolidayInfo();
  bool waits = gifts->isWaiting();
  for (const char* name : {"LabelTitle", "LabelScore", "Image_65", "BtnGetScore"}) {
    get(name)->setVisible(waits);
  }
  for (const char* name : {"LabelGem", "Image_64"}) get(name)->setVisible(waits && holiday.gems > 0);
  get("BtnGetScore")->setTouchable(waits);
  write(get("LabelTitle"), FileString::translated(holiday.name));
  write(get("LabelContent"), FileString::translated(waits ? holiday.description : holiday.nextDescription));
  write(get("LabelScore"), holiday.gold);
  write(get("LabelGem"), holiday.gems);
}

void FreeScoreLayer::takeHolidayGift() {
  get("BtnGetScore")->setTouchable(false);
  HolidayGiftHelper* gifts = HolidayGiftHelper::share();
  if (!gifts->isWaiting()) return;
  gifts->SetGiftDate();
  HolidayInfo holiday = gifts->GetHolidayInfo();
  ask(GoldAndExperience{holiday.gold, holiday.gems});
}

void FreeScoreLayer::holidayPaid(const GoldAndExperience& gift) {
  GameScoreProxy::share()->flyScore(GameScoreProxy::ownScore(), gift.gold, true);
  UpdateHolidayInfo();
}

// --- Gift codes ---

void FreeScoreLayer::receiveCode() {
  auto* field = get<TextField>("TextField_46");
  std::string code = field->text();
  std::string promotion = Settings::text("service.promotionCode");
  if (promotion.empty() || code != promotion) return askFor(field);
  field->closeKeyboard();
  std::string isUsed = "__" + code + "__";
  if (KeyValueStore::flag(isUsed)) {
    PopDialog::createOk(FileString::getStringByID(text::kCodeUsed));
    return;
  }
  KeyValueStore::setFlag(isUsed, true);
  GiftPrizeInfo gift;
  gift.iScore = kPromotionGold;
  ask(gift);
}

#include "progression/freegold/FreeGoldDialog.h"

#include "core/DateHelper.h"
#include "core/saved/Json.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "net/download/UpdateVersionHelper.h"
#include "progression/freegold/UpdateLand.h"
#include "progression/freegold/relief/FirstAidHelper.h"
#include "progression/giftcodes/GiftDialog.h"
#include "progression/sharing/ShareDialog.h"
#include "progression/sharing/ShareHelper.h"
#include "progression/signin/DailyLandHelper.h"
#include "progression/signin/DailyLandLayer.h"
#include "progression/vip/VipLevelHelper.h"
#include "server/PanStatisticsHelper.h"
#include "server/ServerConfig.h"
#include "server/player/UserScoreHelper.h"
#include "store/quickpay/QuickPayLayer.h"
#include "ui/DialogWords.h"
#include "ui/PopDialog.h"
#include "ui/SocketSink.h"
#include "ui/effects/LongPress.h"

using namespace engine;

namespace {

constexpr int kPage = 4;                 // tag of the page that is shown
constexpr float kLongPress = 2;          // s
constexpr Vec2 kPageCorner = {93, -25};  // from the corner of the screen

struct TabButton {
  const char* name;
  int tab;
};
constexpr TabButton kTabs[] = {{"Btn_FreeGold_Sign", 0},
                               {"Btn_FreeGold_JiuJi", 1},
                               {"Btn_FreeGold_Share", 3},
                               {"Btn_FreeGold_Exchange", 2},
                               {"Btn_FreeGold_Update", 5}};

}  // namespace

FreeGoldDialog::FreeGoldDialog()
    : Dialog("FreeGold.json"), tab_(DateHelper::GetWebTime() == 0 ? kRelief : kSignIn) {
  closeBy("Btn_FreeGold_Close");
  on("Btn_FreeGold_Sign", &FreeGoldDialog::showSignIn);
  on("Btn_FreeGold_JiuJi", &FreeGoldDialog::showRelief);
  notice::SecondPassed.listen({this, &FreeGoldDialog::showDots});
}

void FreeGoldDialog::registerWords() {
  DialogWords::open<FreeGoldDialog>("FreeGoldDialog");
  // Acts as if the version service had named the latest version, and the reward for updating.
  ScriptWords::give("version", [](const ScriptValues& values) {
    Json::Value answer;
    answer["data"]["latestVersion"] = values.text(0);
    answer["data"]["updateType"] = static_cast<int>(values.number(1));
    UpdateVersionHelper::share()->CallBackAsyncHttpRes(json::write(answer), "", 0, 0);
  });
}

void FreeGoldDialog::fill() {
  const auto& channel = ServerConfig::share()->GetChannelCfg();
  offerTab(channel.bExChange, "Btn_FreeGold_Exchange", &FreeGoldDialog::showGiftCode);
  offerTab(channel.bShare, "Btn_FreeGold_Share", &FreeGoldDialog::showShare);
  offerTab(UpdateVersionHelper::share()->IsNeedHint(), "Btn_FreeGold_Update", &FreeGoldDialog::showUpdate);
  showDots();
  ShowWigdet(tab_);
}

void FreeGoldDialog::offerTab(bool offered, const char* button, void (FreeGoldDialog::*show)()) {
  if (offered) return on(button, show);
  get(button)->removeFromParent();
}

void FreeGoldDialog::showDots() {
  DailyLandHelper* days = DailyLandHelper::share();
  showDot(get("Btn_FreeGold_Sign"),
          days->CheckDailySign() || days->CheckContinuSign() || days->CheckTotalSign());
  if (Widget* share = root()->findBelow("Btn_FreeGold_Share")) {
    ShareHelper* shares = ShareHelper::share();
    showDot(share, shares->getShareCount(ShareHelper::kFriend) < shares->getShareLimit(ShareHelper::kFriend));
  }
}

void FreeGoldDialog::ShowWigdet(int tab) {
  if (tab == kSignIn && DateHelper::GetWebTime() == 0) {
    PopDialog::createOk(FileString::getStringByID(text::kNoTime));
    return;
  }
  tab_ = tab;
  if (page_) page_->removeFromParent();
  page_ = makePage(tab);
  page_->setPosition(kPageCorner);
  root()->add(page_.get(), 1, kPage);
  // Where gift codes have no tab, a long press leads to them.
  if (tab != kGiftCode) page_->add(LongPress::create({this, &FreeGoldDialog::showGiftCode}, kLongPress));
  UpdateBtnStatus(tab);
}

LayoutLayer* FreeGoldDialog::makePage(int tab) {
  switch (tab) {
    case kSignIn:
      PanStatisticsHelper::share()->setSub1ID(4);
      return DailyLandLayer::create();
    case kGiftCode:
      return GiftDialog::create();
    case kShare:
      return ShareDialog::create();
    case kUpdate:
      return UpdateLand::create();
    default:
      break;
  }
  PanStatisticsHelper::share()->setSub1ID(5);
  QuickPayLayer* relief = QuickPayLayer::create();
  if (SocketSink::g_pSocketSink) relief->SetFreeTime(SocketSink::g_pSocketSink->GetFreeTime());
  return relief;
}

void FreeGoldDialog::UpdateBtnStatus(int tab) {
  for (const TabButton& item : kTabs) {
    Widget* button = root()->findBelow(item.name);
    if (!button) continue;
    showUsable(button, item.tab != tab);
  }
}

// What the lobby's buttons open.
#include <utility>

#include "activities/calendar/DatedEvent.h"
#include "activities/firecrackers/ActivityBangerHelper.h"
#include "activities/firecrackers/ActivityBangerPop.h"
#include "activities/holidaygift/HolidayGiftHelper.h"
#include "activities/holidaygift/HolidayGiftLayer.h"
#include "activities/list/HolidayActiveLayer.h"
#include "app/bridge/JniSink.h"
#include "app/bridge/ShellCommands.h"
#include "core/DateHelper.h"
#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/action/Action.h"
#include "engine/scene/Director.h"
#include "progression/freegold/FreeGoldDialog.h"
#include "progression/freegold/adverts/ADPopDialog.h"
#include "progression/freegold/adverts/AdvertisingHelper.h"
#include "progression/medals/FruitionLayer.h"
#include "progression/profile/UserInfoLayer.h"
#include "progression/signin/DailyLandHelper.h"
#include "progression/tasks/ThroughTaskHelper.h"
#include "rewards/exchange/ExchangeDialog.h"
#include "rewards/news/NewInformationLayer.h"
#include "rewards/prizes/GetSeaPrizeLayer.h"
#include "rewards/service/CustomLayer.h"
#include "rewards/settings/FishSetLayer.h"
#include "server/PanStatisticsHelper.h"
#include "server/ServerConfig.h"
#include "server/Talk.h"
#include "server/player/UserScoreHelper.h"
#include "sidegames/dice/GoldenFisheryDialog.h"
#include "store/cannons/GunStoreDialog.h"
#include "store/gifts/FirstPayDialog.h"
#include "store/shop/StoreDialog.h"
#include "store/vip/VipDialog.h"
#include "ui/LoadDialog.h"
#include "ui/lobby/PlazaLayer.h"
#include "ui/lobby/RoomCarousel.h"
#include "ui/lobby/SelectSceneLayer.h"

using namespace engine;

namespace {

constexpr int kOwnZ = 110;  // of dialogs that are added to the lobby itself
constexpr int kSceneZ = 100;
constexpr int kFreeGoldTag = 4004;
constexpr int kEventsTag = 4005;

constexpr int kAdvertPatience = 60;  // s

// The menu at the upper right: where each button stands when the menu is open, and how long it takes to get
// there and back.
struct MenuPlace {
  const char* button;
  float x;
  float out;   // s
  float back;  // s
};
constexpr MenuPlace kMenu[] = {{"Btn_KeFu_Back", 840, 0.15f, 0.15f},
                               {"Btn_Notice", 905, 0.3f, 0.3f},
                               {"Btn_KeFu", 970, 0.2f, 0.2f},
                               {"Btn_Set", 1035, 0.4f, 0.4f}};
constexpr float kMenuFolded = 1100;

// In the running scene a dialog covers the whole screen, wherever the lobby itself stands.
void addToScene(Node* dialog, int z, int tag) {
  Director::runningScene()->add(dialog, z, tag);
}

}  // namespace

void SelectSceneLayer::bindButtons() {
  auto on = [this](const char* name, auto operation) { layout_->on(name, this, operation); };
  on("Btn_UserInfo", &SelectSceneLayer::openProfile);
  on("Btn_AddScore", &SelectSceneLayer::openStoreFirstTab);
  on("Btn_AddGem", &SelectSceneLayer::openStoreGems);
  on("Btn_ActiveFavorable", &SelectSceneLayer::openStore);
  on("Btn_Free", &SelectSceneLayer::openFreeGold);
  on("Btn_Holiday_Info", &SelectSceneLayer::openEvents);
  on("Btn_HuiYuanTeQuan", &SelectSceneLayer::openVip);
  on("Btn_Fruition", &SelectSceneLayer::openAchievements);
  on("Btn_GunStore", &SelectSceneLayer::openCannons);
  on("Btn_Exchange", &SelectSceneLayer::openExchange);
  on("Btn_YuLeCheng", &SelectSceneLayer::watchForPrize);
  on("Btn_SelectRoomLayer_NewPlayerBag", &SelectSceneLayer::openFirstPay);
  on("Btn_AdvertGold", &SelectSceneLayer::watchForGold);
  on("Btn_Facebook", &SelectSceneLayer::callService);

  on("Btn_Set_0", &SelectSceneLayer::toggleMenu);
  on("Btn_Set", &SelectSceneLayer::openSettings);
  on("Btn_KeFu", &SelectSceneLayer::openService);
  on("Btn_Notice", &SelectSceneLayer::openNews);
  on("Btn_KeFu_Back", &SelectSceneLayer::goBack);

  on("Btn_Match", &SelectSceneLayer::toMatch);
  on("Btn_Fish", &SelectSceneLayer::toRooms);
  on("Btn_Yacht", &SelectSceneLayer::toYachts);
  on("Btn_MoreGame", &SelectSceneLayer::toMiniGames);
  on("Btn_Toll", &SelectSceneLayer::openDiceBoard);
  on("Btn_Room_{}", &SelectSceneLayer::roomTapped);
  on("Btn_QuickStart", &SelectSceneLayer::quickStart);
}

void SelectSceneLayer::roomTapped(int number) {
  if (page_ != kRooms || moving_ || hasSwiped_) return;
  if (rooms_->choose(number - 1)) PlazaLayer::switchToll(false, number);
}

// Goes into the best room that the player's gold opens.
void SelectSceneLayer::quickStart() {
  PlazaLayer::switchToll(false, ThroughTaskHelper::share()->bestRoom(ownGold()));
}

// --- Dialogs ---

void SelectSceneLayer::openOwn(Dialog* dialog) {
  dialog->setInitalZOlder(kOwnZ);
  add(dialog);
}

void SelectSceneLayer::openStore() {
  PanStatisticsHelper::share()->setSub1ID(1);
  StoreDialog::openWhereItWaits();
}

void SelectSceneLayer::openStoreFirstTab() {
  PanStatisticsHelper::share()->setSub1ID(1);
  StoreDialog::open(StoreDialog::kGold);
}

void SelectSceneLayer::openStoreGems() {
  PanStatisticsHelper::share()->setSub1ID(1);
  StoreDialog::open(StoreDialog::kGems);
}

void SelectSceneLayer::openSettings() {
  FishSetLayer* settings = FishSetLayer::create();
  settings->SetSetType(0);
  openOwn(settings);
}

void SelectSceneLayer::openService() {
  openOwn(CustomLayer::create());
}

void SelectSceneLayer::openNews() {
  NewInformationLayer* news = NewInformationLayer::create();
  news->SetEnter(1);
  openOwn(news);
}

void SelectSceneLayer::openFreeGold() {
  if (Director::runningScene()->child(kFreeGoldTag)) return;
  addToScene(FreeGoldDialog::create(), kSceneZ, kFreeGoldTag);
  if (HolidayGiftHelper::share()->isWaiting())
    Director::runningScene()->add(HolidayGiftLayer::create(), kSceneZ);
}

void SelectSceneLayer::openAchievements() {
  openOwn(FruitionLayer::create());
}

void SelectSceneLayer::openFirstPay() {
  PanStatisticsHelper::share()->setSub1ID(1);
  openOwn(FirstPayDialog::create());
}

void SelectSceneLayer::openProfile() {
  UserInfoLayer* profile = UserInfoLayer::create();
  profile->SetUserScore(ownGold());
  openOwn(profile);
}

void SelectSceneLayer::openVip() {
  openOwn(VipDialog::create());
}

void SelectSceneLayer::openEvents() {
  addToScene(HolidayActiveLayer::create(), kSceneZ, kEventsTag);
}

void SelectSceneLayer::openExchange() {
  openOwn(ExchangeDialog::create());
}

void SelectSceneLayer::openCannons() {
  openOwn(GunStoreDialog::create());
}

void SelectSceneLayer::openDiceBoard() {
  if (DateHelper::GetWebTime() == 0) return alertMessage(FileString::getStringByID(text::kNoTime));
  GoldenFisheryDialog::open();
}

void SelectSceneLayer::callService() {
  if (!ServerConfig::share()->GetChannelCfg().bCustomer) {
    return alertMessage(FileString::getStringByID(text::kServiceClosed));
  }
  JniSink::share()->OnlineCustomer({}, "");
  PanStatisticsHelper::share()->useFunction(PanStatisticsHelper::kServiceUse, 0);
}

// Opens the next of the dialogs that open by themselves. First the gifts of events that are over: the player
// owns them already, and may not come back today. Then, each once a day, free gold while today's sign-in or a
// holiday's gift waits, and the firecrackers while their event is on.
void SelectSceneLayer::showNextDialog() {
  enum Step { kFreeGold, kFirecrackers, kNothing };
  static int next = kFreeGold;
  static int64_t shownOn = 0;
  if (DateHelper::GetWebTime() == 0) return;  // today's date isn't known yet
  if (DatedEvent::hasLateGifts()) return add(HolidayActiveLayer::create());
  int64_t today = DateHelper::DayNumber(DateHelper::GetWebTime());
  if (std::exchange(shownOn, today) != today) next = kFreeGold;
  if (next == kFreeGold) {
    next = kFirecrackers;
    if (DailyLandHelper::share()->CheckDailySign() || HolidayGiftHelper::share()->isWaiting())
      return openFreeGold();
  }
  if (next == kFirecrackers && ActivityBangerHelper::share()->isOpen()) {
    next = kNothing;
    add(ActivityBangerPop::create());
  }
}

// --- Films that pay ---

void SelectSceneLayer::watchForPrize() {
  advert_ = Advert::kPrize;
  JniSink::share()->Advertisement({this, &SelectSceneLayer::onAdvert}, "0,0");
  LoadDialog::create("", kAdvertPatience);
}

void SelectSceneLayer::watchForGold() {
  advert_ = Advert::kGold;
  JniSink::share()->Advertisement({this, &SelectSceneLayer::onAdvert}, "");
  SoundHelper::sharedEngine()->stopGameEffects();
}

// Only a film that was watched to its end pays.
void SelectSceneLayer::onAdvert(int command, const std::string& text) {
  if (command != ShellCommand::Advert || advert_ == Advert::kNone) return;
  Advert watched = advert_;
  advert_ = Advert::kNone;
  if (watched == Advert::kGold) {
    SoundHelper::sharedEngine()->resumeGameEffects();
  } else {
    LoadDialog::removeLoadLayer();
  }
  if (text != AdvertAnswer::kWatched) return alertMessage(AdvertAnswer::textOf(text));
  if (watched == Advert::kGold) {
    ask(SmallGiftRequest{});
    return;
  }
  SeaPrizeInfo prize = AdvertisingHelper::share()->getPrizeInfo();
  ask(AdvertPrizeRequest{prize.type, static_cast<int32_t>(prize.count)});
  GetSeaPrizeLayer* shown = GetSeaPrizeLayer::create();
  shown->SetSeaPrizeInfo({prize});
  openOwn(shown);
}

// --- The menu ---

void SelectSceneLayer::toggleMenu() {
  menuOpen_ = !menuOpen_;
  Widget* root = layout_->root();
  root->get("Image_56")->run(rotateBy(0.15f, menuOpen_ ? -90 : 90));
  for (const MenuPlace& place : kMenu) {
    Widget* button = root->get(place.button);
    button->stopAllActions();
    Vec2 target = {menuOpen_ ? place.x : kMenuFolded, button->position().y};
    button->run(menuOpen_ ? easeBackOut(moveTo(place.out, target)) : easeBackIn(moveTo(place.back, target)));
    button->setTouchable(menuOpen_);
  }
}

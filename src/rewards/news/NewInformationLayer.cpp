#include "rewards/news/NewInformationLayer.h"

#include "app/bridge/JniSink.h"
#include "app/bridge/ShellCommands.h"
#include "core/Notices.h"
#include "core/ScriptWords.h"
#include "core/config/Settings.h"
#include "engine/action/Action.h"
#include "engine/base/Scheduler.h"
#include "engine/scene/Director.h"
#include "rewards/news/News.h"
#include "server/PanStatisticsHelper.h"
#include "store/shop/StoreDialog.h"

using namespace engine;

namespace {

constexpr const char* kTabs[] = {"Version", "Add", "Welfare", "Yacht"};
constexpr const char* kPage = "/arcade/refActivitiPage";
constexpr const char* kLoaded = "1";
constexpr int kPatience = 3;  // s, then the player may stop the loading

}  // namespace

NewInformationLayer::NewInformationLayer(bool isAskedFor)
    : Dialog("NewInformation.json"), isAskedFor_(isAskedFor) {
  closeBy("Button_Close");
  on("Button_Version", &NewInformationLayer::showVersion);
  on("Button_Add", &NewInformationLayer::showAdd);
  on("Button_Welfare", &NewInformationLayer::showWelfare);
  on("Button_Yacht", &NewInformationLayer::showYacht);
  on("Button_Go_Left", &NewInformationLayer::openStoreGold);
  on("Button_Go_Right", &NewInformationLayer::openStore);
  on("Button_Stop", &NewInformationLayer::stopLoading);
}

void NewInformationLayer::registerWords() {
  ScriptWords::open("NewInformationLayer", [](const ScriptValues& values) {
    NewInformationLayer* news = create();
    news->SetEnter(static_cast<int>(values.number(0)));
    return news;
  });
}

void NewInformationLayer::fill() {
  if (News::text().empty() || (!isAskedFor_ && !News::isUnread())) return removeFromParent();
  News::setRead();
  write(get("Label_Notice"), News::text());
  changeShowState(kVersion);
  if (enter_ == kAllTabs) return;
  get("Panel_Tabs")->setVisible(false);
  get("Panel_Tabs")->setEnabled(false);
  constexpr Vec2 kIntoTheirPlace = {0, 30};
  get("Panel_Version")->setPosition(get("Panel_Version")->position() + kIntoTheirPlace);
  // The otter stays where it was, looking over the window's rim.
  get("Panel_Otter")->setPosition(get("Panel_Otter")->position() - kIntoTheirPlace);
}

void NewInformationLayer::destroy() {
  closePage();
  Dialog::destroy();
}

void NewInformationLayer::leave() {
  if (isPageOpen_) JniSink::share()->removeSmallWeb();
  JniSink::share()->destoryJniRes(this);
  Dialog::leave();
  notice::ShowNextDialog.post();
}

void NewInformationLayer::changeShowState(Tab tab) {
  closePage();
  tab_ = tab;
  for (int i : {kVersion, kAdd, kWelfare, kYacht}) {
    Widget* panel = get(std::string("Panel_") + kTabs[i]);
    panel->setVisible(i == tab);
    panel->setEnabled(i == tab);
    Widget* button = get(std::string("Button_") + kTabs[i]);
    showUsable(button, i != tab);
  }
  if (tab == kAdd) openPage();
}

// --- The web page ---

void NewInformationLayer::openPage() {
  const Rect kPlace = {305, 103, 718, 448};
  bool mayLoad = JniSink::share()->checkWifi() == "WIFI";
  get("Image_Alert")->setVisible(!mayLoad);
  get("Label_Alert")->setVisible(false);
  if (!mayLoad) return;
  isPageOpen_ = true;
  showLoading(true);
  JniSink::share()->OpenSmallWeb({this, &NewInformationLayer::pageAnswered},
                                 Settings::text("web.newsBase") + kPage, static_cast<int>(kPlace.x),
                                 static_cast<int>(kPlace.y), static_cast<int>(kPlace.width),
                                 static_cast<int>(kPlace.height));
  Scheduler::every({this, &NewInformationLayer::tick}, 1);
}

void NewInformationLayer::closePage() {
  if (!isPageOpen_) return;
  isPageOpen_ = false;
  JniSink::share()->CloseSmallWeb();
  showLoading(false);
}

void NewInformationLayer::tick(float) {
  if (++loadTicks_ < kPatience) return;
  Scheduler::stop({this, &NewInformationLayer::tick});
  showButton(get("Button_Stop"), true);
}

void NewInformationLayer::pageAnswered(int command, const std::string& text) {
  if (command != ShellCommand::OpenWebView || !isPageOpen_) return;
  get("Image_Alert")->setVisible(text != kLoaded);
  showLoading(false);
}

void NewInformationLayer::stopLoading() {
  closePage();
  get("Label_Alert")->setVisible(true);
}

// While the web page loads, the tabs can't be used; after a while a button appears that stops the loading.
void NewInformationLayer::showLoading(bool loads) {
  Scheduler::stop({this, &NewInformationLayer::tick});
  loadTicks_ = 0;
  get("Panel_Loading")->setVisible(loads);
  get("Panel_Tabs")->setEnabled(!loads);
  get("Button_Close")->setTouchable(!loads);
  showButton(get("Button_Stop"), false);
  Widget* wheel = get("Img_Waiting");
  wheel->stopAllActions();
  if (loads) wheel->run(forever(rotateBy(3.6f, 360)));
}

// --- The store ---

void NewInformationLayer::openStore() {
  PanStatisticsHelper::share()->setSub1ID(1);
  StoreDialog::open();
}

void NewInformationLayer::openStoreGold() {
  PanStatisticsHelper::share()->setSub1ID(1);
  StoreDialog::open(StoreDialog::kLimitedTime);
}

#include <algorithm>

#include "core/texts/FileString.h"
#include "engine/scene/Label.h"
#include "engine/shell/Shell.h"
#include "engine/ui/Button.h"
#include "engine/ui/ListView.h"
#include "rewards/news/News.h"
#include "support/Stage.h"
#include "ui/PopDialog.h"
#include "ui/lobby/GameLoadLayer.h"
#include "ui/login/GameLoginViewLayer.h"
#include "ui/login/LoginBaseLayer.h"

using namespace engine;

namespace {

// The login screen, as a new player in Germany sees it, and what it tells the phone.
class LoginTest : public Stage {
 protected:
  LoginTest() {
    Shell::connect([this](int number, const std::string& text) { told_.push_back({number, text}); },
                   [](int number, const std::string&) { return number == 20200 ? "DE" : "0.9.0.0"; });
    Files::makeFolder("FishDownload");
  }

  void open() {
    login_ = GameScene::with<LoginBaseLayer>();
    Director::replaceScene(login_->scene());
    pass(0.4f);
    layout_ = login_->find<TouchGroup>()->find<Widget>();
  }
  void click(const std::string& name) {
    Widget* widget = layout_->get(name);
    tap(widget->toScreenTransform().apply({widget->size().width / 2, widget->size().height / 2}));
    pass(0.4f);
  }
  bool isOpen(const std::string& panel) { return layout_->get(panel)->scaleY() == 1; }
  // A new player goes straight on to the first room.
  static bool onTheWay() { return Director::runningScene()->find<GameLoadLayer>(); }
  static std::string message() {
    auto boxes = PopDialog::boxesOn(Director::runningScene());
    return boxes.empty() ? "" : boxes.back()->find<Label>()->text();
  }
  bool hasTold(int number, const std::string& text = "") {
    return std::find(told_.begin(), told_.end(), std::pair(number, text)) != told_.end();
  }

  const Vec2 kOk = {568, 230}, kLeft = {438, 230}, kRight = {698, 230};
  std::vector<std::pair<int, std::string>> told_;
  Ref<LoginBaseLayer> login_;
  Widget* layout_ = nullptr;
};

}  // namespace

TEST(Login, KnowsCountriesAndVersions) {
  EXPECT_EQ(GameLoginViewLayer::languageOfCountry("JP"), 14);
  EXPECT_EQ(GameLoginViewLayer::languageOfCountry("BR"), 3);
  struct {
    const char *installed, *newest;
    bool isOlder;
  } cases[] = {{"2.0.0.9", "2.0.1.0", true}, {"2.0.1.0", "2.0.1.0", false}, {"2.1.0.0", "2.0.9.9", false},
               {"2.0", "2.0.0.1", true},     {"", "1.0.0.0", true},         {"1.0.0.0", "", false}};
  for (auto& each : cases) {
    EXPECT_EQ(GameLoginViewLayer::checkVersion(each.installed, each.newest), each.isOlder) << each.installed;
  }
}

TEST_F(LoginTest, ANewPlayerReadsTheLanguageOfTheDeviceUntilHeChooses) {
  open();
  EXPECT_EQ(FileString::getLanguageByFile(), 16);
  EXPECT_TRUE(isOpen("Image_Country"));
  click("Btn_Country_17");  // the list has scrolled to the chosen one, and here is the next
  EXPECT_EQ(FileString::getLanguageByFile(), 17);
  EXPECT_FALSE(isOpen("Image_Country"));
  EXPECT_EQ(layout_->get<Button>("Btn_Language")->shownPicture(), "Icon_loginLayer_17.png");
  click("Btn_Country_16");  // the list is folded away
  EXPECT_EQ(FileString::getLanguageByFile(), 17);
  click("Btn_Language");
  EXPECT_TRUE(isOpen("Image_Country"));
  open();  // the next start
  EXPECT_EQ(FileString::getLanguageByFile(), 17);
}

TEST_F(LoginTest, ReadNewsAreReadInEveryLanguage) {
  open();
  pass(0.2f);  // a new player has nothing to catch up on
  std::string news = News::text();
  layout_->get<ListView>("ListView_10")->scrollDown(0);
  click("Btn_Country_0");
  EXPECT_NE(News::text(), news);
  EXPECT_FALSE(News::isUnread());
}

TEST_F(LoginTest, FriendsAreJoinedWhenThePhoneSaysSoAndTheScreenIsStillThere) {
  open();
  click("Btn_Facebook");
  EXPECT_TRUE(hasTold(20201));
  Shell::callBack(20201, "0");
  pass(0.1f);
  EXPECT_EQ(message(), FileString::getStringByID(591));
  EXPECT_FALSE(onTheWay());
  Shell::callBack(20201, "1");
  pass(0.1f);
  EXPECT_TRUE(onTheWay());
  Scene* next = Director::runningScene();
  Shell::callBack(20201, "1");
  pass(0.1f);
  EXPECT_EQ(Director::runningScene(), next);
}

TEST_F(LoginTest, OneChannelOffersItsUpdateFirst) {
  Files::write("FishDownload/Channel.json", "{\"channel\": 502}");
  open();
  click("Button_Start");
  EXPECT_EQ(message(), FileString::getStringByID(204));
  tap(kLeft);
  EXPECT_TRUE(hasTold(20111, "502"));
  EXPECT_FALSE(onTheWay());
  pass(0.5f);
  click("Button_Start");
  tap(kRight);
  pass(0.1f);
  EXPECT_TRUE(onTheWay());
}

TEST_F(LoginTest, ChangedGoldEndsTheGameOnceThePlayerHasReadIt) {
  open();
  for (int i = 0; i < 3; ++i) login_->onDataEvent(126, nullptr, 0);
  EXPECT_EQ(PopDialog::boxesOn(Director::runningScene()).size(), 1u);
  pass(0.5f);
  EXPECT_EQ(message(), FileString::getStringByID(54));
  EXPECT_FALSE(Director::isEnding());
  tap(kOk);
  EXPECT_TRUE(Director::isEnding());
  EXPECT_TRUE(hasTold(20102));
}

TEST_F(LoginTest, TheBackKeyLeavesTheGameAlsoFromAMessageBox) {
  open();
  PopDialog::createOk("Wait");
  pass(0.1f);
  Director::pressKey(Key::Menu);
  pass(0.1f);
  EXPECT_FALSE(hasTold(20102));
  Director::pressKey(Key::Back);
  pass(0.3f);
  EXPECT_TRUE(hasTold(20102));
  EXPECT_FALSE(PopDialog::isHavePopDialog());
}

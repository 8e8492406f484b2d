#include "ui/login/GameLoginViewLayer.h"

#include <array>
#include <cstdio>
#include <map>

#include "app/bridge/JniSink.h"
#include "app/bridge/ShellCommands.h"
#include "core/CGlobalUnits.h"
#include "core/Editions.h"
#include "core/Notices.h"
#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/action/Action.h"
#include "engine/animation/Armature.h"
#include "engine/animation/Timelines.h"
#include "engine/base/Scheduler.h"
#include "engine/files/KeyValueStore.h"
#include "engine/scene/Sprite.h"
#include "engine/ui/Button.h"
#include "engine/ui/ImageView.h"
#include "engine/ui/ListView.h"
#include "engine/ui/TextLabel.h"
#include "progression/medals/MedalLevelHelper.h"
#include "progression/newplayer/NewPlayTaskHelper.h"
#include "progression/signin/DailyLandHelper.h"
#include "rewards/help/FishAoubtLayer.h"
#include "rewards/news/NewInformationLayer.h"
#include "rewards/news/News.h"
#include "rewards/service/CustomLayer.h"
#include "server/PanStatisticsHelper.h"
#include "server/ServerConfig.h"
#include "store/IDFAHelper.h"
#include "ui/GameTools.h"
#include "ui/LayoutGroup.h"
#include "ui/PopDialog.h"
#include "ui/Ways.h"
#include "ui/login/GameTitle.h"
#include "ui/login/LoginBaseLayer.h"
#include "ui/scene/GameScene.h"

using namespace engine;

namespace {

constexpr const char* kLayout = "LoginLayer.json";
constexpr const char* kWaterTimeline = "WaterAni";
constexpr const char* kCaption = "_Caption";  // added to the name of the caption's button
constexpr const char* kReleaseDate = "18.07.03";

constexpr const char* kLanguageChosen = "LanguageChosen";  // by the player himself
constexpr int kOtherLanguage = 3;                          // for countries without a language in the list
constexpr int kNewerVersionText = 204;

constexpr int kLoginStatistics = 1;     // names this screen as the place where a purchase began
constexpr int kEnterStatistics = 5200;  // plus the number of the language
constexpr int kStartReport = 98;
constexpr int kGameEntered = 2;

constexpr int kStartText = 1090;
constexpr int kFriendsText = 1091;
constexpr Color kCaptionLine = {20, 40, 84};
constexpr const char* kRow = "Img_loginLayer_Language.png";
constexpr const char* kChosenRow = "Img_loginLayer_Chosen.png";  // of the present language

constexpr int kVersionZ = 90;  // below the dimming of dialogs

constexpr float kNewsDelay = 0.5f;  // s
constexpr float kFoldTime = 0.2f;

bool isNewPlayer() {
  return MedalLevelHelper::share()->getMedalScore(g_GlobalUnits.chair) == 0 &&
         DailyLandHelper::share()->GetFirstJoinGame();
}

// One edition of the game reports its starts and its logins.
void reportStart(int markKind, int how) {
  IDFAHelper* reports = IDFAHelper::share();
  if (!reports->getIsQuorvel()) return;
  if (DailyLandHelper::share()->CheckSendTruePlayTime(markKind) || reports->getSendLanguageCount() != -1) {
    reports->statisticGooglePlayer(how);
  }
}

std::array<int, 4> versionNumbers(const std::string& version) {
  std::array<int, 4> numbers{};
  std::sscanf(version.c_str(), "%d.%d.%d.%d", &numbers[0], &numbers[1], &numbers[2], &numbers[3]);
  return numbers;
}

}  // namespace

GameLoginViewLayer* GameLoginViewLayer::create(LoginBaseLayer* login) {
  auto* view = make<GameLoginViewLayer>();
  login->add(view);
  return view;
}

void GameLoginViewLayer::enter() {
  SubLayer::enter();
  notice::BackGame.post();
  Armature::addFile("kuaisukaishiyouxi.ExportJson");
  setTouchEnabled(true);

  layout_ = LayoutGroup::create();
  bindButtons();
  if (!layout_->show(kLayout)) return;
  root_ = layout_->root();
  add(layout_);
  Timelines::play(kLayout, kWaterTimeline);
  SoundHelper::sharedEngine()->playBackMusic(SoundHelper::kLobbyMusic, true);
  showVersionNum();
  PlayLogoAni();

  if (!root_->find<Button>("Btn_Language") || !root_->find<ImageView>("Image_Country")) return;
  addServiceButtons();
  root_->setZ(1000);
  Scheduler::once({this, &GameLoginViewLayer::GongGao}, kNewsDelay);
  PanStatisticsHelper::share()->setMainID(kLoginStatistics);
  chooseFirstLanguage();
}

void GameLoginViewLayer::bindButtons() {
  layout_->on("Button_Start", this, &GameLoginViewLayer::startClicked);
  layout_->on("Btn_Facebook", this, &GameLoginViewLayer::joinFriends);
  layout_->on("Btn_Language", this, &GameLoginViewLayer::toggleLanguages);
  layout_->on("Btn_Country_{}", this, &GameLoginViewLayer::chooseLanguage);
  layout_->on("Btn_MoreGame", this, &GameLoginViewLayer::showMoreGames);
  layout_->on("Btn_caozuo", this, &GameLoginViewLayer::showControls);
  layout_->on("Btn_About", this, &GameLoginViewLayer::showAbout);
  layout_->on("Btn_GongGao", this, &GameLoginViewLayer::showNews);
  layout_->on("Btn_KeFu", this, &GameLoginViewLayer::showService);
}

void GameLoginViewLayer::leave() {
  JniSink::share()->destoryJniRes(this);
  SubLayer::leave();
  Timelines::stop(kLayout, kWaterTimeline);
}

void GameLoginViewLayer::showVersionNum() {
  auto show = [this](const std::string& text, float y) {
    Label* label = GameTools::createLabel(text, 20, {255, 255, 255}, false);
    label->setAnchor({1, 0});
    label->setPosition({offRight(-30), offBottom(y)});
    add(label, kVersionZ);
  };
  show(JniSink::share()->getVersion(), 30);
  show(kReleaseDate, 10);
}

void GameLoginViewLayer::PlayLogoAni() {
  auto show = [this](const std::string& picture, Vec2 place, float scale, int z) {
    Sprite* sprite = Sprite::create(picture);
    sprite->setPosition(place);
    sprite->setScale(scale);
    add(sprite, z);
  };
  int channel = FileString::getChannelByFile();
  if (channel == edition::kOnePicture) {
    show("Img_loginLayer_LOGO.png", offCenter(0, 70), 1, 0);
  } else if (channel == edition::kOtherName) {
    if (auto* background = root_->find<ImageView>("Image_Bg")) {
      background->setPicture("Img_loginLayer_Bg.jpg");
      background->setVisible(true);
    }
    show("Img_GameLoadLayer_LOGO_MaJia.png", offCenter(0, 0), 0.7f, 0);
  } else {
    Armature* theme = Armature::create("lumarokedenglu");
    theme->setPosition({185, 126});
    theme->play("dengluzhuti");
    root_->add(theme);
    show(GameTitle::ofThisEdition().picture, offCenter(-417, 245), 0.5f, 10);
  }
  bool social = channel != edition::kOtherName;
  addButton("Button_Start", "Btn_loginLayer_Start.png", {social ? 385.0f : 245.0f, -65}, 2, 0.8f);
  addCaption("Button_Start", 0, 56);
  if (!social) return;
  addButton("Btn_Facebook", "Btn_loginLayer_Facebook.png", {105, -65}, 2, 0.8f);
  addCaption("Btn_Facebook", 38, 36);  // to the right of its picture
}

void GameLoginViewLayer::addCaption(const std::string& button, float x, float size) {
  TextLabel* caption = TextLabel::create("", size);
  caption->setName(button + kCaption);
  caption->setOutline(kCaptionLine);
  caption->setPosition({x, 4});
  root_->get(button)->add(caption);
}

void GameLoginViewLayer::write(const std::string& button, int text, float width) {
  auto* caption = dynamic_cast<TextLabel*>(root_->findBelow(button + kCaption));
  if (!caption) return;
  caption->setWidest(width);
  caption->setText(FileString::getStringByID(text));
}

void GameLoginViewLayer::addButton(const std::string& name, const std::string& picture, Vec2 place, int z,
                                   float scale) {
  Button* button = Button::create(picture);
  button->setName(name);
  button->setPosition(place);
  button->setScale(scale);
  layout_->listenTo(button);
  root_->add(button, z);
}

void GameLoginViewLayer::addServiceButtons() {
  addButton("Btn_GongGao", "Btn_loginLayer_GongGao.png", {650, 430}, 5, 1);
  addButton("Btn_KeFu", "Btn_loginLayer_Custom.png", {580, 430}, 5, 1);
}

// Opens the news unasked, when there is something new.
void GameLoginViewLayer::GongGao(float) {
  openNews(false);
}

void GameLoginViewLayer::showNews() {
  openNews(true);
}

void GameLoginViewLayer::openNews(bool isAskedFor) {
  NewInformationLayer* news = NewInformationLayer::create(isAskedFor);
  news->SetEnter(1);
  add(news);
}

void GameLoginViewLayer::chooseFirstLanguage() {
  if (isNewPlayer() && !engine::KeyValueStore::flag(kLanguageChosen)) {
    setUserLanguageByCountry(JniSink::share()->getUserLanguage());
  } else {
    UpdateLanguageUI();
    toggleLanguages();
  }
}

int GameLoginViewLayer::languageOfCountry(const std::string& country) {
  static const std::map<std::string, int> kLanguages = {
      {"CN", 0},  {"ID", 2},  {"US", 3},  {"TH", 5},  {"VN", 6},  {"KH", 8},
      {"MY", 9},  {"IN", 10}, {"AU", 11}, {"PH", 12}, {"KR", 13}, {"JP", 14},
      {"NZ", 15}, {"DE", 16}, {"FR", 17}, {"RU", 18}, {"GR", 19}, {"IT", 20}};
  auto entry = kLanguages.find(country);
  return entry == kLanguages.end() ? kOtherLanguage : entry->second;
}

void GameLoginViewLayer::setUserLanguageByCountry(const std::string& country) {
  setLanguage(languageOfCountry(country));
  toggleLanguages();
}

void GameLoginViewLayer::setLanguage(int language) {
  bool isRead = !News::isUnread();
  FileString::setLanguageByFileName(language);
  if (isRead) News::setRead();  // the same news in other words
  UpdateLanguageUI();
}

void GameLoginViewLayer::UpdateLanguageUI() {
  if (auto* button = root_->find<Button>("Btn_Language")) {
    button->setPicture("Icon_loginLayer_" + std::to_string(FileString::getLanguageByFile()) + ".png");
  }
  if (chosenRow_) chosenRow_->setPicture(kRow);
  chosenRow_ = root_->find<Button>("Btn_Country_" + std::to_string(FileString::getLanguageByFile()));
  if (chosenRow_) chosenRow_->setPicture(kChosenRow);
  write("Button_Start", kStartText, 270);
  write("Btn_Facebook", kFriendsText, 190);
}

void GameLoginViewLayer::toggleLanguages() {
  languagesOpen_ = !languagesOpen_;
  ShowLanguage(languagesOpen_);
}

void GameLoginViewLayer::ShowLanguage(bool open) {
  Widget* panel = root_->find("Image_Country");
  if (!panel) return;
  auto* list = root_->find<ListView>("ListView_10");
  if (int row = list && open ? list->indexOf(chosenRow_) : -1; row >= 0)
    list->scrollDown(100.0f * static_cast<float>(row) / static_cast<float>(list->count() - 1));
  panel->setScale(1, open ? 0 : 1);
  panel->run(open ? easeBackOut(scaleTo(kFoldTime, 1, 1)) : easeBackIn(scaleTo(kFoldTime, 1, 0)));
}

void GameLoginViewLayer::chooseLanguage(int language) {
  engine::KeyValueStore::setFlag(kLanguageChosen, true);
  setLanguage(language);
  languagesOpen_ = false;
  ShowLanguage(false);
}

void GameLoginViewLayer::joinFriends() {
  JniSink::share()->OnFacebookEnter({this, &GameLoginViewLayer::jniCallback});
}

void GameLoginViewLayer::showMoreGames() {
  JniSink::share()->MoreGame();
}

void GameLoginViewLayer::showControls() {
  showHelp(1);
}

void GameLoginViewLayer::showAbout() {
  showHelp(0);
}

void GameLoginViewLayer::showHelp(int page) {
  FishAoubtLayer* help = FishAoubtLayer::create();
  add(help);
  help->SetLayerType(page);
}

void GameLoginViewLayer::showService() {
  add(CustomLayer::create());
}

void GameLoginViewLayer::startClicked() {
  reportStart(kStartReport, 0);
  if (FileString::getChannelByFile() == edition::kAsksForUpdate) {
    checkForUpdate();
  } else {
    enterGame();
  }
}

void GameLoginViewLayer::checkForUpdate() {
  if (!checkVersion(JniSink::share()->getVersion(), ServerConfig::sharedCfg().Version)) return enterGame();
  PopDialog::createOkAndCancel(FileString::getStringByID(kNewerVersionText),
                               {this, &GameLoginViewLayer::versionUpdateConfirm},
                               {this, &GameLoginViewLayer::versionUpdateCancel});
}

bool GameLoginViewLayer::checkVersion(const std::string& a, const std::string& b) {
  return versionNumbers(a) < versionNumbers(b);
}

void GameLoginViewLayer::versionUpdateConfirm(Node*) {
  JniSink::share()->openUrl(std::to_string(FileString::getChannelByFile()));
}

void GameLoginViewLayer::versionUpdateCancel(Node*) {
  enterGame();
}

void GameLoginViewLayer::jniCallback(int command, const std::string& text) {
  if (command != ShellCommand::SocialLogin) return;
  if (text == "1") {
    reportStart(kGameEntered, 1);
    enterGame();
  } else if (text == "0") {
    alertMessage(FileString::getStringByID(text::kFailed));
  }
}

void GameLoginViewLayer::enterGame() {
  int country = FileString::getCountryByFile();
  PanStatisticsHelper::share()->useFunction(kEnterStatistics + country, 1);
  JniSink::share()->SendLanguageID(country);
  if (isNewPlayer()) {
    NewPlayTaskHelper::share()->setIsStartNewPlayTask(true);
    Ways::toRoom(1);
  } else {
    connectSuccess();
  }
  IDFAHelper::share()->reportTruePlay(kGameEntered);
}

void GameLoginViewLayer::connectSuccess() {
  Ways::toLobby();
}

#include "ui/lobby/SelectSceneLayer.h"

#include <cmath>

#include "GameView/SmallGame/list/SmallGameLayer.h"
#include "app/bridge/JniSink.h"
#include "core/CGlobalUnits.h"
#include "core/Notices.h"
#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/action/Action.h"
#include "engine/animation/Armature.h"
#include "engine/base/Scheduler.h"
#include "engine/draw/Leftovers.h"
#include "engine/ui/DigitText.h"
#include "engine/ui/ScrollView.h"
#include "net/usage/TimeStatisticsHelper.h"
#include "progression/bag/GemHelper.h"
#include "progression/freegold/adverts/AdvertisingHelper.h"
#include "progression/profile/UserHeadLayer.h"
#include "progression/profile/UserInfoHelper.h"
#include "progression/ranks/FeatHelper.h"
#include "progression/vip/VipLevelHelper.h"
#include "rewards/goldfinger/GoldFingerHelper.h"
#include "room/match/MatchLoginDialog.h"
#include "server/FishesManageServer.h"
#include "server/PanStatisticsHelper.h"
#include "server/ServerConfig.h"
#include "server/player/UserScoreHelper.h"
#include "sidegames/yacht/YachtMain.h"
#include "store/IDFAHelper.h"
#include "store/purchase/PurchaseMarks.h"
#include "ui/PopDialog.h"
#include "ui/Ways.h"
#include "ui/lobby/LobbyHints.h"
#include "ui/lobby/NoticeTicker.h"
#include "ui/lobby/PlazaLayer.h"
#include "ui/lobby/RoomCarousel.h"
#include "ui/numbers/GameScoreProxy.h"
#include "ui/scene/NoTouchLayer.h"

using namespace engine;
using FishSpace::FishesManageServer;

namespace {

constexpr const char* kLayout = "SelectSceneLayer.json";
constexpr int kBeforeButtons = -138;  // touch priority: a swipe may begin on a room's button
constexpr int kBlockerTag = 2001;
constexpr float kSwipe = 10;  // points

constexpr int kMatchMusic = 800;
constexpr int kMatchGold = 5000;

constexpr int kLobbyStatistics = 1;
constexpr int kLobbyReport = 3;

// Where the sea stands for each page, and how long it waits before it moves there.
struct Depth {
  float y;
  float wait;  // s
};
constexpr Depth kDepths[] = {{-640, 0.5f}, {0, 0.5f}, {640, 0.5f}, {1280, 0}};
constexpr float kDive = 1;  // s

// Where the mark of the open page lies: over its tab.
constexpr float kMarks[] = {95, 285, 475, 855};
constexpr float kMarkY = 28;
constexpr const char* kTabs[] = {"Btn_Match", "Btn_Fish", "Btn_Yacht", "Btn_MoreGame", "Btn_Toll"};

constexpr Vec2 kRightCorner = {1094, 516};  // of the buttons at the right
constexpr Vec2 kBesideIt = {1009, 516};

}  // namespace

SelectSceneLayer* SelectSceneLayer::create(PlazaLayer* lobby) {
  TimeStatisticsHelper::share();  // counts the time played from now on
  auto* layer = engine::make<SelectSceneLayer>();
  layer->lobby_ = lobby;
  layer->hear(&SelectSceneLayer::filmPaid);
  lobby->add(layer);
  return layer;
}

SelectSceneLayer::~SelectSceneLayer() = default;

void SelectSceneLayer::enter() {
  if (layout_) return SubLayer::enter();
  PanStatisticsHelper::share()->setMainID(kLobbyStatistics);
  FeatHelper::share()->addFeat(0);
  SubLayer::enter();
  layout_ = LayoutGroup::create();
  bindButtons();
  if (!layout_->show(kLayout)) return;
  add(layout_);
  rooms_ = new RoomCarousel(layout_->root()->get<ScrollView>("ScrollView_32"));
  hints_ = new LobbyHints(layout_->root());

  notice::ChangeUserInfo.listen({this, &SelectSceneLayer::UpdateUserInfo});
  notice::OnChangeGem.listen({this, &SelectSceneLayer::UpdateUserInfo});
  notice::PayAddScore.listen({this, &SelectSceneLayer::onPaid});
  notice::SelectPageFinish.listen({this, &SelectSceneLayer::UpdateLobbyBg});
  notice::showHomePage.listen({this, &SelectSceneLayer::toRooms});
  notice::ExitSmallGame.listen({this, &SelectSceneLayer::onExitSmallGame});
  notice::ShowNextDialog.listen({this, &SelectSceneLayer::showNextDialog});

  UpdateUserInfo();
  auto* score = layout_->root()->get<DigitText>("score");
  score->setText(std::to_string(ownGold()));
  GameScoreProxy::share()->addLabelAtlas(kSeatScore, score);
  Widget* notices = layout_->root()->get("SelectRoom_gonggao");
  notices->setVisible(ServerConfig::share()->GetChannelCfg().bShowTips);
  if (notices->isVisible()) ticker_ = new NoticeTicker(notices);
  showNextDialog();
  hints_->playSea();

  UpdateBtnStatus(true);
  showPageGame();
  setTouchPriority(kBeforeButtons);
  setTouchEnabled(true);
  setKeysEnabled(true);
  IDFAHelper::share()->reportTruePlay(kLobbyReport);
  GoldFingerHelper::share()->InitShootTimes();  // hits are counted anew on each visit to the sea
}

void SelectSceneLayer::leave() {
  JniSink::share()->destoryJniRes(this);
  SubLayer::leave();
}

int SelectSceneLayer::getRoomIndex() const {
  return rooms_->getRoomIndex();
}

// --- Who the player is ---

void SelectSceneLayer::UpdateUserInfo() {
  Widget* root = layout_->root();
  write(root->get("AtlasLabel_Vip"), VipLevelHelper::share()->getVipLevel());
  UserInfoHelper* player = UserInfoHelper::share();
  showPicture(root->get("Btn_UserInfo"), UserHeadLayer::pictureOf(player->look()));
  write(root->get("Label_NickName"), player->GetNickName());
  write(root->get("gem"), GemHelper::share()->getCount());
  placeRightButtons();
  hints_->update();
}

void SelectSceneLayer::onPaid(int) {
  UpdateUserInfo();
  GameScoreProxy::share()->updateScore(kSeatScore, ownGold());
}

// Hides the buttons of what isn't on offer, and moves others into the gaps.
void SelectSceneLayer::placeRightButtons() {
  Widget* root = layout_->root();
  Widget* newcomer = root->get("Btn_SelectRoomLayer_NewPlayerBag");
  Widget* advert = root->get("Btn_YuLeCheng");
  auto offer = [](Widget* button, bool on) { showButton(button, on); };
  bool bag = !PurchaseMarks::share()->getFirstOne();
  bool adverts = AdvertisingHelper::isOn();
  bool film = adverts && AdvertisingHelper::share()->getCanGetPrize();
  Widget* goldAdvert = root->get("Btn_AdvertGold");
  offer(newcomer, bag);
  offer(advert, film);
  offer(goldAdvert, adverts);
  if (!adverts) root->get("Btn_Facebook")->setPosition(goldAdvert->position());
  if (!bag && film) advert->setPosition(newcomer->position());
  bool roomBelow = !bag && !film;
  root->get("Btn_Exchange")->setPosition(roomBelow ? newcomer->position() : kRightCorner);
  root->get("Btn_GunStore")->setPosition(roomBelow ? kRightCorner : kBesideIt);
}

void SelectSceneLayer::UpdateScore(bool rollScore, bool rollPearls) {
  if (rollScore) GameScoreProxy::share()->updateScore(kSeatScore, ownGold());
  if (rollPearls)
    GameScoreProxy::share()->updateScore(kPearls, FishesManageServer::share(true)->getRealPearl());
  SoundHelper::sharedEngine()->playEffect(SoundHelper::kScore);
}

void SelectSceneLayer::filmPaid(const SmallGiftAnswer& answer) {
  GameScoreProxy::share()->flyScore(kSeatScore, answer.gold, true);
}

// --- The rooms turn under a swipe ---

bool SelectSceneLayer::touchBegan(const Touch& touch) {
  swipes_ = page_ == kRooms && !moving_;
  hasSwiped_ = false;
  swipeStart_ = touch.position.x;
  return true;
}

void SelectSceneLayer::touchMoved(const Touch& touch) {
  float way = swipeStart_ - touch.position.x;
  if (!swipes_ || std::abs(way) <= kSwipe) return;
  swipes_ = false;
  hasSwiped_ = true;
  way > 0 ? rooms_->moveLeft() : rooms_->moveRight();
}

void SelectSceneLayer::keyPressed(Key key) {
  if (key == Key::Back) goBack();
}

void SelectSceneLayer::goBack() {
  if (moving_) return;
  page_ == kRooms ? Ways::toLogin() : toRooms();
}

// --- From page to page ---

void SelectSceneLayer::toMatch() {
  if (ownGold() < kMatchGold) return alertMessage(FileString::getStringByID(text::kNeedsGold, {kMatchGold}));
  toPage(kMatch);
}

void SelectSceneLayer::toPage(Page page) {
  if (moving_ || page == page_) return;
  moving_ = true;
  leavesMusic_ = page_ == kMatch || page_ == kYachts;
  page_ = page;
  rooms_->close();
  UpdateBtnStatus(false);
  // The open page leaves first, and reports when it has gone.
  if (openPage_) {
    notice::SelectPage.post();
  } else {
    UpdateLobbyBg();
  }
}

void SelectSceneLayer::UpdateLobbyBg() {
  if (!child(kBlockerTag)) {
    NoTouchLayer* blocker = NoTouchLayer::create();
    blocker->setPosition(-toScreen({}));
    add(blocker, 0, kBlockerTag);
  }
  const Depth& depth = kDepths[page_];
  Widget* sea = layout_->root()->get("Image_47");
  sea->stopAllActions();
  sea->run(sequence({delay(depth.wait), easeSineInOut(moveTo(kDive, {sea->position().x, depth.y})),
                     call({this, &SelectSceneLayer::OnBgMoveOver})}));
}

void SelectSceneLayer::OnBgMoveOver() {
  removeByTag(kBlockerTag);
  moving_ = false;
  switch (page_) {
    case kMatch:
      playMusic(kMatchMusic);
      openPage(MatchLoginDialog::create());
      break;
    case kRooms:
      playLobbyMusic();
      showPageGame();
      break;
    case kYachts:
      openPage(YachtMain::create());
      break;
    case kMiniGames:
      playLobbyMusic();
      openPage(SmallGameLayer::create());
      break;
  }
  UpdateBtnStatus(true);
}

void SelectSceneLayer::openPage(Layer* page) {
  openPage_ = page;
  add(page);
}

void SelectSceneLayer::showPageGame() {
  rooms_->open(RoomCarousel::CheckComeRoom(ownGold()));
}

void SelectSceneLayer::UpdateBtnStatus(bool enable) {
  Widget* root = layout_->root();
  root->get("Img_Mark_Select")->setPosition({kMarks[page_], kMarkY});
  for (int tab = 0; tab < static_cast<int>(std::size(kTabs)); ++tab) {
    root->get(kTabs[tab])->setTouchable(enable && tab != page_);
  }
  if (ServerConfig::share()->GetChannelCfg().iSmallGame == 0) {
    showButton(root->get("Btn_MoreGame"), false);
  }
}

void SelectSceneLayer::playMusic(int number) {
  SoundHelper::sharedEngine()->stopAllEffects();
  SoundHelper::sharedEngine()->playBackMusic(number, true);
}

// "Fishing" and "Games" share this music: it plays on from one to the other.
void SelectSceneLayer::playLobbyMusic() {
  if (leavesMusic_) playMusic(SoundHelper::kLobbyMusic);
}

void SelectSceneLayer::dropSmallGame(float) {
  Leftovers::drop();
}

void SelectSceneLayer::onExitSmallGame() {
  Scheduler::once({this, &SelectSceneLayer::dropSmallGame}, 0);
  playMusic(SoundHelper::kLobbyMusic);
  PanStatisticsHelper::share()->setMainID(kLobbyStatistics);
}

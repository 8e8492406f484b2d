#include "ui/login/LoginBaseLayer.h"

#include "app/bridge/JniSink.h"
#include "core/SoundHelper.h"
#include "engine/draw/Leftovers.h"
#include "engine/draw/Picture.h"
#include "engine/scene/DigitLabel.h"
#include "engine/scene/Menu.h"
#include "server/FishesManageServer.h"
#include "server/player/UserScoreHelper.h"
#include "ui/Dialog.h"
#include "ui/GameHelper.h"
#include "ui/SavedGame.h"
#include "ui/login/GameLoginViewLayer.h"
#include "ui/numbers/NumberScroll.h"
#include "ui/scene/GameScene.h"

using FishSpace::FishesManageServer;

namespace {

constexpr int kScoreLabelTag = 5;
constexpr int kPearlLabelTag = 6;
constexpr float kRollTime = 1;  // s

// The sheets of the lobby and of a new player's first room. They are loaded while the player looks around,
// and stay loaded: he comes back to the lobby from everywhere, and is not to wait there.
constexpr const char* kNextSheets[] = {"GameLoadLayer.plist",   "Kit.plist",          "LobbyFish.plist",
                                       "GoldFrame.plist",       "Players.plist",      "Ranks.plist",
                                       "SelectRoomLayer.plist", "LobbySurface.plist", "Public.plist"};
constexpr const char* kNextPictures[] = {"Img_SelectRoom_Dive_0.jpg", "Img_SelectRoom_Dive_1.jpg",
                                         "Img_SelectRoom_Dive_2.jpg", "Img_SelectRoom_Dive_3.jpg"};

}  // namespace

LoginBaseLayer::LoginBaseLayer(GameScene* scene) : BaseViewLayer(scene) {
  SocketSink::g_pSocketSink = this;
}

LoginBaseLayer* LoginBaseLayer::create(GameScene* scene) {
  return new LoginBaseLayer(scene);
}

void LoginBaseLayer::enter() {
  BaseViewLayer::enter();
  setTag(kTag);
  FishesManageServer::share(true)->Init(nullptr, this);
  GameHelper::addLobbyBG(this, engine::kDesignWidth / engine::kDesignHeight, offCenter(0, 0));
  GameLoginViewLayer::create(this)->setTag(kViewTag);
  setTouchEnabled(true);
  setKeysEnabled(true);
  if (scene()) scene()->keepKeys();
}

void LoginBaseLayer::entered() {
  BaseViewLayer::entered();
  GameHelper::startWaves3D(this);
  tellOfSavedGame();
  for (const char* sheet : kNextSheets) {
    engine::Leftovers::keep(sheet);
    engine::Pictures::loadSheet(sheet, {});
  }
  for (const char* picture : kNextPictures) {
    engine::Leftovers::keep(picture);
    engine::Textures::load(picture, {});
  }
}

void LoginBaseLayer::leave() {
  BaseViewLayer::leave();
  SoundHelper::sharedEngine()->stopBackMusic();
}

void LoginBaseLayer::keyPressed(engine::Key key) {
  if (key != engine::Key::Back) return;
  RemovePopDialog(true);
  JniSink::share()->ExitGame();
}

void LoginBaseLayer::onDataEvent(uint16_t id, const void*, uint16_t) {
  if (id == GameAnswer::SignatureBroken) showSignatureError();
}

void LoginBaseLayer::onScoreEvent(ChangeScore* change) {
  if (UserGameInfo* seat = ownSeat()) seat->take(*change);
}

void LoginBaseLayer::UpdateScore(uint16_t, bool rollScore, bool rollPearls, int, int) {
  auto show = [this](int tag, int64_t value, bool rolls) {
    auto* label = dynamic_cast<engine::DigitLabel*>(child(tag));
    if (!label) return;
    int64_t shown = 0;
    CharToNumber(label->text(), shown);
    NumberScroll::create(label, rolls ? shown : value, value, rolls ? kRollTime : 0)->run();
  };
  show(kScoreLabelTag, ownGold(), rollScore);
  show(kPearlLabelTag, FishesManageServer::share(true)->getRealPearl(), rollPearls);
}

engine::Menu* LoginBaseLayer::CustomButton(const std::string& frame, engine::Vec2 point, int tag) {
  engine::Menu* button = BaseViewLayer::CustomButton(frame, point, tag);
  button->setTouchPriority(Dialog::kTouchPriority);
  return button;
}

#pragma once

#include "server/CLobbyDataSink.h"
#include "ui/LayoutGroup.h"
#include "ui/scene/SubLayer.h"

class LobbyHints;
class NoticeTicker;
class PlazaLayer;
class RoomCarousel;
class Dialog;
struct SmallGiftAnswer;

// What the player sees of the lobby: above, who he is and what he owns; at the sides the ways to shops, gifts
// and events; below, the tabs of its four pages; and on the page "Fishing" the rooms.
//
// The pages lie one below the other in one deep sea. From one to the next the whole picture moves.
class SelectSceneLayer : public SubLayer, public CLobbyDataSink {
 public:
  enum Page { kMatch, kRooms, kYachts, kMiniGames };

  static SelectSceneLayer* create(PlazaLayer* lobby);
  ~SelectSceneLayer() override;

  PlazaLayer* getLobby() const { return lobby_; }
  int getRoomIndex() const;
  // Goes to the page of matches, if the player has enough gold.
  void toMatch();
  // Rolls the numbers at the top to the server's values.
  void UpdateScore(bool rollScore, bool rollPearls);

  void enter() override;
  void leave() override;
  void keyPressed(engine::Key key) override;
  bool touchBegan(const engine::Touch& touch) override;
  void touchMoved(const engine::Touch& touch) override;

 private:
  void bindButtons();
  void UpdateUserInfo();
  void onPaid(int);
  void placeRightButtons();

  // Pages (SelectSceneLayer.cpp)
  void toPage(Page page);
  void toRooms() { toPage(kRooms); }
  void toYachts() { toPage(kYachts); }
  void toMiniGames() { toPage(kMiniGames); }
  void UpdateLobbyBg();
  void OnBgMoveOver();
  void showPageGame();
  void openPage(engine::Layer* page);
  void UpdateBtnStatus(bool enable);
  void playMusic(int number);
  void playLobbyMusic();
  void onExitSmallGame();
  void dropSmallGame(float);

  // Buttons (LobbyButtons.cpp)
  void roomTapped(int room);
  void quickStart();
  void openOwn(Dialog* dialog);
  void openStore();
  void openStoreFirstTab();
  void openStoreGems();
  void openSettings();
  void openService();
  void openNews();
  void openFreeGold();
  void openAchievements();
  void openFirstPay();
  void openProfile();
  void openVip();
  void openEvents();
  void openExchange();
  void openCannons();
  void openDiceBoard();
  void callService();
  void watchForPrize();
  void watchForGold();
  void filmPaid(const SmallGiftAnswer& answer);
  void onAdvert(int command, const std::string& text);
  void toggleMenu();
  void goBack();
  void showNextDialog();

  PlazaLayer* lobby_ = nullptr;
  LayoutGroup* layout_ = nullptr;
  engine::Ref<RoomCarousel> rooms_;
  engine::Ref<NoticeTicker> ticker_;
  engine::Ref<LobbyHints> hints_;
  engine::Weak<engine::Layer> openPage_;  // null on the page "Fishing"

  Page page_ = kRooms;
  bool moving_ = false;       // the sea moves from page to page
  bool leavesMusic_ = false;  // the last page had music of its own
  bool menuOpen_ = true;
  bool swipes_ = false;     // a touch may still turn the rooms
  bool hasSwiped_ = false;  // the touch has turned the rooms: where it ends, it chooses none
  float swipeStart_ = 0;
  enum class Advert { kNone, kPrize, kGold } advert_ = Advert::kNone;  // the film that the player is watching
};

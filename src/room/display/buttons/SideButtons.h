#pragma once

#include <vector>

#include "room/display/buttons/FlyOutRow.h"

class Dialog;

// The buttons along both sides of a room, those around the player's cannon, and the rows that slide out of
// them. Each opens a dialog or switches something.
class SideButtons : public engine::Object {
 public:
  // Children of the display by tag; scripts find the buttons by these.
  enum Tag : int {
    kRaffle = 17,
    kFireSpeed = 20,
    kFirstSpeed = 21,
    kPower = 26,
    kFirstPower = 27,
    kGiftBags = 45,
    kFirstPurchase = 46,
    kSettings = 49,
    kFirstMedal = 50,
    kDrill = 65,
    kPurse = 66,
    kTimedBag = 69,
    kFreeGold = 70,
    kChangeCannon = 72,
    kMyBag = 73,
    kAutoFire = 74,
    kStopFire = 75,
    kBossRoom = 84,
    kYachts = 85,
    kAmusement = 140,
    kWelfare = 141,
    kAchievements = 149,
    kEvents = 150,
    kService = 179,
    kFishBook = 180,
    kMusic = 181,
    kEffects = 182,
    kLeave = 183,
    kHelp = 302,
    kRecharge = 359,
    kProps = 501,
    kFirstProp = 502,
    kLastProp = 508,
  };

  explicit SideButtons(UIGameLayer* display);

  void draw();
  // Does what the button with that tag does. False when it is none of these buttons.
  bool press(int tag);
  // Closes all rows but the settings, as a touch on the sea does.
  void closeRows();
  void closeSettings() { showSettings(false); }
  // Whether the settings stay open when the button with that tag is pressed.
  static bool keepsSettings(int tag) { return tag == kSettings || (tag >= kService && tag <= kLeave); }

  // The four buttons around the player's cannon.
  void PlayVipFunctionAni(bool open);
  bool isFunctionOpen() const { return functionsOpen_; }
  void showAutoFire(bool on);
  // Sets the fire speed, 0 to 4.
  void selectQuick(int speed);

  // Updates the red dots, which mark what is new or can be fetched.
  void isHint();

  // --- Nothing in the game calls these (room/unused/SpareButtons.cpp) ---

  // The open events as icons beside the button "Events", which leads to their list.
  void showHolidayIcon(bool open);

 private:
  engine::Menu* button(int tag) const;
  engine::Menu* add(int tag, const std::string& picture, engine::Vec2 place, int caption, float scale = 1);
  void drawLeft();
  void drawRight();
  void createFunctions();
  void toggle(FlyOutRow& row, const std::vector<FlyOutRow::Item>& items);
  void toggleFive(FlyOutRow& row, int firstTag, const char* picture);
  void showSettings(bool open);
  void markSwitches();
  // Shows how many drills the player owns: digging with them costs nothing.
  void showFreeDrills();

  bool pressRow(int tag);
  bool pressFunction(int tag);
  void open(Dialog* dialog);
  void openStore();
  void openRecharge();
  void openRaffle();
  void openDrill();
  void openEvents();
  void openEvent(int event);
  void startAutoFire();
  void ClickMusicBtn();
  void ClickEffectBtn();

  // --- For buttons that none of our rooms has (room/unused/SpareButtons.cpp) ---
  bool pressSpare(int tag);
  void toggleSidePanel();
  void GotoSceneConfirm(engine::Node* sender);
  void ShowLockPassLayer();

  UIGameLayer* display_;
  engine::Ref<FlyOutRow> speeds_;
  engine::Ref<FlyOutRow> powers_;  // no room has the button that opens it
  engine::Ref<FlyOutRow> amusement_;
  engine::Ref<FlyOutRow> welfare_;
  engine::Ref<FlyOutRow> settings_;
  engine::Ref<FlyOutRow> events_;
  bool functionsOpen_ = false;
  bool sidePanelOut_ = false;
};

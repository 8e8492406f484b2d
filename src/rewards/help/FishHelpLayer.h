#pragma once

#include "ui/Dialog.h"

// The help menu of a room: its three pages, the switches for the sound, customer service, and the way back to
// the lobby.
class FishHelpLayer : public Dialog {
 public:
  static FishHelpLayer* create() { return engine::make<FishHelpLayer>(); }
  static void registerWords();
  FishHelpLayer();

 private:
  void fill() override;
  void showSkills();
  void showSpecialFish();
  void showAllFish();
  void goTo(Dialog* page);
  void backToLobby();
  void callService();
  // A checked box means that music or effects are off.
  void switchMusic(bool off);
  void switchSound(bool off);
};

// What the skills do. Closing leads back to the menu.
class FishHelpSkill : public Dialog {
 public:
  static FishHelpSkill* create() { return engine::make<FishHelpSkill>(); }
  FishHelpSkill() : Dialog("FishHelpSkill.json") {}
  void destroy() override;
};

// The special fish, and what each of them does.
class FishHelpSpcial : public Dialog {
 public:
  static FishHelpSpcial* create() { return engine::make<FishHelpSpcial>(); }
  FishHelpSpcial() : Dialog("FishHelpSpecial.json") {}
  void destroy() override;

 private:
  void fill() override;
};

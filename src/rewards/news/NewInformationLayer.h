#pragma once

#include <string>

#include "ui/Dialog.h"

// The game's news. Besides the text there are tabs for a web page of the maker, for the store and for the
// yachts; from the login and the lobby the player sees the text alone.
class NewInformationLayer : public Dialog {
 public:
  // With `isAskedFor` = false it opens only for news that the player hasn't read yet.
  static NewInformationLayer* create(bool isAskedFor = true) { return new NewInformationLayer(isAskedFor); }
  static void registerWords();
  explicit NewInformationLayer(bool isAskedFor);

  enum Enter { kAllTabs = 0, kTextAlone = 1 };
  void SetEnter(int enter) { enter_ = enter; }

  void destroy() override;
  void leave() override;

 private:
  enum Tab { kVersion, kAdd, kWelfare, kYacht };

  void fill() override;
  void changeShowState(Tab tab);
  void showVersion() { changeShowState(kVersion); }
  void showAdd() { changeShowState(kAdd); }
  void showWelfare() { changeShowState(kWelfare); }
  void showYacht() { changeShowState(kYacht); }

  // The web page lies over the game, in the phone's own window.
  void openPage();
  void closePage();
  void tick(float);
  void pageAnswered(int command, const std::string& text);
  void stopLoading();
  void showLoading(bool loads);

  void openStore();
  void openStoreGold();

  bool isAskedFor_;
  int enter_ = kAllTabs;
  Tab tab_ = kVersion;
  bool isPageOpen_ = false;
  int loadTicks_ = 0;  // s
};

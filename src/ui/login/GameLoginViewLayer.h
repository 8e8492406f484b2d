#pragma once

#include <string>

#include "ui/scene/SubLayer.h"

class LayoutGroup;
class LoginBaseLayer;

namespace engine {
class Button;
class Widget;
}  // namespace engine

// What the player sees and presses on the login screen: the title, the version, the languages, news, help and
// service, and the start button. It leads to the lobby, and a new player straight into the first room.
class GameLoginViewLayer : public SubLayer {
 public:
  static GameLoginViewLayer* create(LoginBaseLayer* login);

  // The number of the language for the country that the device reports.
  static int languageOfCountry(const std::string& country);
  // Whether version `a` is older than `b`; both are four numbers with dots, and what is missing is 0.
  static bool checkVersion(const std::string& a, const std::string& b);

  bool touchBegan(const engine::Touch&) override { return true; }
  void enter() override;
  void leave() override;

 private:
  void bindButtons();
  void showVersionNum();
  void PlayLogoAni();
  void addServiceButtons();
  void addButton(const std::string& name, const std::string& picture, engine::Vec2 place, int z, float scale);
  void addCaption(const std::string& button, float x, float size);
  void write(const std::string& button, int text, float width);
  void chooseFirstLanguage();
  void setUserLanguageByCountry(const std::string& country);
  void setLanguage(int language);
  void UpdateLanguageUI();
  void toggleLanguages();
  void ShowLanguage(bool open);
  void GongGao(float);

  void chooseLanguage(int language);
  void joinFriends();
  void showMoreGames();
  void showControls();
  void showAbout();
  void showHelp(int page);  // 0 = about the game, 1 = its controls
  void showNews();
  void openNews(bool isAskedFor);
  void showService();
  void startClicked();
  void checkForUpdate();
  void versionUpdateConfirm(engine::Node*);
  void versionUpdateCancel(engine::Node*);
  void jniCallback(int command, const std::string& text);
  void enterGame();
  void connectSuccess();

  LayoutGroup* layout_ = nullptr;
  engine::Widget* root_ = nullptr;
  engine::Button* chosenRow_ = nullptr;  // in the list of languages
  bool languagesOpen_ = false;
};

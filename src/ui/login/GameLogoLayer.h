#pragma once

#include "ui/scene/BaseViewLayer.h"

// The first screen. While the logo shows, the game loads what lobby and dialogs need, starts the downloads of
// configuration and news, and brings the game server up once; then it goes on to the login screen, whether
// the downloads have finished or not.
class GameLogoLayer : public BaseViewLayer {
 public:
  static GameLogoLayer* create(GameScene* scene);

  // False when "FishDownload/" can't be made in the writable folder.
  static bool createDownloadedDir();

  bool touchBegan(const engine::Touch&) override { return false; }
  void enter() override;

 private:
  explicit GameLogoLayer(GameScene* scene) : BaseViewLayer(scene) {}
  void reportDayStart();
  void showLogo();
  void updataDisplay(float);
  void startServer();
  void startLoginView();
  void handOverLogo(GameScene* scene);

  engine::Ref<engine::Layer> logo_;  // all its pictures
  int tick_ = 0;
};

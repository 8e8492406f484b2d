#pragma once

#include <cstdint>

#include "ui/StudioLayer.h"

// The loading screen of a mini-game: it waits until the game's files are complete, and then the game takes
// its place.
class DownloadDialog : public Fruit::StudioLayer {
 public:
  static DownloadDialog* create() { return engine::make<DownloadDialog>(); }
  DownloadDialog();
  // Which game to load. `gold` isn't used: the game's page asks the server for it.
  void SetGame(int game, int64_t /*gold*/ = 0) { game_ = game; }

  void leave() override;
  void keyPressed(engine::Key key) override;

 private:
  void fill() override;
  void showTitle();
  void progressed(int percent);
  void finished();
  void failed();

  int game_ = 0;
  bool opened_ = false;
};

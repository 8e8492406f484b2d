#pragma once

#include <deque>
#include <string>

#include "engine/base/Object.h"
#include "progression/medals/MedalLevelHelper.h"

class UIGameLayer;

// What the player has just achieved: a medal's task, or that of the exchange. Each appears on a small panel
// below the sea's middle, one after the other. A medal then flies to the player's plate.
class FeatNotices : public engine::Object {
 public:
  explicit FeatNotices(UIGameLayer* display);

 private:
  struct Feat {
    std::string text;
    bool isMedal;
    int prizes;  // how many fly to the player
  };

  void onMedalFinish(MedalInfo finished);
  void onRTaskFinish();
  void add(const Feat& feat);
  void showNext(float);
  void shown(float);
  void flyMedal();

  UIGameLayer* display_;
  std::deque<Feat> feats_;  // the first is on the screen
};

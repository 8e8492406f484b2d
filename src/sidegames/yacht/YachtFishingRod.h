#pragma once

#include "sidegames/yacht/YachtHelper.h"
#include "ui/Dialog.h"

// The player's fishing rods.
class YachtFishingRod : public Dialog {
 public:
  static YachtFishingRod* create() { return engine::make<YachtFishingRod>(); }
  YachtFishingRod() : Dialog("YachtFishingRod.json") {}

 private:
  void fill() override {
    for (int kind = 0; kind < YachtHelper::kKinds; ++kind) {
      write(get("Img_FishingRod_{}", kind)->get("AtlasLabel_HaveNum"),
            "x" + std::to_string(YachtHelper::share()->GetFishingRod(kind)));
    }
  }
};

// How the yachts work.
class YachtHelpInfo : public Dialog {
 public:
  static YachtHelpInfo* create() { return engine::make<YachtHelpInfo>(); }
  YachtHelpInfo() : Dialog("YachtHelpInfo.json") {}
};

#pragma once

#include "engine/scene/Node.h"
#include "ui/LayoutGroup.h"

// Praise for a good catch: a panel pops in with a word and the amount, its lamps run, and it shrinks away.
class GoodEffect : public engine::Node {
 public:
  enum emGoodType { kGreat, kAwesome, kFantastic };

  static GoodEffect* create() { return engine::make<GoodEffect>(); }

  // After it was added.
  void display(emGoodType kind, int amount);

  void enter() override;

 private:
  void displayTemp();
  void LighStart(float);

  engine::Ref<LayoutGroup> layout_;
  emGoodType kind_ = kGreat;
  int amount_ = 0;
};

#pragma once

#include "engine/scene/Node.h"
#include "ui/LayoutGroup.h"

// Nothing in the game calls this: praise for a good catch. A panel pops in with a word and the amount, its
// lamps run, and it shrinks away.
class GoodEffect : public engine::Node {
 public:
  enum emGoodType { kGreat, kAwesome, kFantastic };

  static GoodEffect* create() { return engine::make<GoodEffect>(); }

  // Call it after the panel was added to its parent.
  void display(emGoodType kind, int amount);
  // Keeps `done`, but nothing calls it.
  void setAniEventCallFunc(const engine::Handler<int>& done) { done_ = done; }

  void enter() override;

 private:
  void displayTemp();
  void LighStart(float);

  engine::Ref<LayoutGroup> layout_;
  engine::Handler<int> done_;
  emGoodType kind_ = kGreat;
  int amount_ = 0;
};

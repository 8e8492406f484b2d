#pragma once

#include <cstdint>

#include "progression/bag/SkillPropHelper.h"
#include "server/CLobbyDataSink.h"
#include "ui/Dialog.h"

// One thing of the player's bag: what it is for, and a button that opens it when something is in it.
class UsePropLayer : public Dialog, public CLobbyDataSink {
 public:
  static UsePropLayer* create() { return engine::make<UsePropLayer>(); }
  UsePropLayer();

  void setUserScore(int64_t) {}
  void SetPropType(PropType type) { type_ = type; }

 private:
  void fill() override;
  void use();
  void used(const PropUsedRecord& used);

  PropType type_ = 0;
};

#pragma once

#include "progression/bag/SkillPropHelper.h"
#include "room/display/buttons/FlyOutRow.h"

class SubmarineLayer;

// The things that the player can use up in a room: four boxes full of powder, three submarines, and the
// cannon ban. They slide out of the button "Items".
//
// A box flies to the middle of the sea, becomes a rocket, and explodes over whatever is there.
class PropRow : public engine::Object {
 public:
  PropRow(UIGameLayer* display, SubmarineLayer* submarine);

  // False when the tag belongs neither to the row nor to its own button.
  bool press(int tag);
  void showProp(bool open);
  bool isOpen() const { return row_->isOpen(); }

 private:
  void BoxBombAni(int box);
  void BoxBombAniFinish();
  void huojianTime(float);
  void BJBBTime(float);
  void useNewPropSkill(int submarine);
  void showCounts();
  int countLeft(PropType kind) const;

  UIGameLayer* display_;
  SubmarineLayer* submarine_;
  engine::Ref<FlyOutRow> row_;
  static constexpr int kNoBox = -1;
  int boxInFlight_ = kNoBox;  // until it explodes; one at a time
};

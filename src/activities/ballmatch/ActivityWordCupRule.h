#pragma once

#include "ui/Dialog.h"

// Nothing in the game calls this: the calendar never opens its event. It is for the rules of the ball match.
class ActivityWordCupRule : public Dialog {
 public:
  static ActivityWordCupRule* create() { return engine::make<ActivityWordCupRule>(); }
  ActivityWordCupRule() : Dialog("ActivityWordCupRule.json") { closeBy("Btn_Closed"); }
};

#pragma once

#include "core/ScriptWords.h"
#include "ui/Dialog.h"

// The rules of the fish-overlord event.
class FishOverlordInfo : public Dialog {
 public:
  static FishOverlordInfo* create() { return engine::make<FishOverlordInfo>(); }
  static void registerWords() { ScriptWords::open<FishOverlordInfo>("FishOverlordInfo"); }
  FishOverlordInfo() : Dialog("OverlordInfo.json") { closeBy("Btn_OverlordInfo_Close"); }
};

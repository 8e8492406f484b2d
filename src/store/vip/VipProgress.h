#pragma once

#include "engine/ui/Widget.h"

// How far the player has come on the way to the next VIP level, as the store and the VIP page show it.
namespace VipProgress {
// Fills the widgets "AtlasLabel_VIP_Now", "AtlasLabel_VIP_Next", "ProgressBar_VIP" and "Label_VIP".
void show(engine::Widget* root);
}  // namespace VipProgress

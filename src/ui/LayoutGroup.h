#pragma once

#include "engine/ui/TouchGroup.h"

// Hangs a layout into a layer, in the middle of the screen and in a touch group of its own.
engine::TouchGroup* addCentred(engine::Layer* owner, engine::Widget* root, int touchPriority, int z, int tag);

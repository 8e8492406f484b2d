#pragma once

#include "rewards/prizes/SeaPrizeInfo.h"

namespace engine {
class Widget;
}

// A prize that can be won, in a cell of a page: "Img_Icon" shows it, `size` points large, and "Label_Count"
// how many, or the name of a single one.
void showPrize(engine::Widget* cell, const SeaPrizeInfo& prize, float size);

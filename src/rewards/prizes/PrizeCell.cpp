#include "rewards/prizes/PrizeCell.h"

#include <algorithm>

#include "ui/Widgets.h"

void showPrize(engine::Widget* cell, const SeaPrizeInfo& prize, float size) {
  engine::Widget* icon = cell->get("Img_Icon");
  showPicture(icon, SeaPrizeLook::of(prize.type).picture);
  icon->setScale(size / std::max({icon->size().width, icon->size().height, 1.0f}));
  write(cell->get("Label_Count"), prize.count == 1 ? SeaPrizeLook::nameOf(prize.type) : grouped(prize.count));
}

#include "activities/wheel/WheelPage.h"

#include <utility>

#include "core/CGlobalUnits.h"
#include "server/Notices.h"
#include "ui/effects/Wheel.h"
#include "ui/scene/NoTouchLayer.h"

void WheelPage::spin(int slot, const SeaPrizes& won) {
  won_ = won;
  add(NoTouchLayer::create(), 1, NoTouchLayer::kTag);
  spinWheel(get("Img_Pan"), slot, kSlots, {this, &WheelPage::stopped});
}

void WheelPage::stopped() {
  removeByTag(NoTouchLayer::kTag);
  celebrate(std::exchange(won_, {}));
}

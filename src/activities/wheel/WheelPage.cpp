#include "activities/wheel/WheelPage.h"

#include <utility>

#include "core/CGlobalUnits.h"
#include "server/Notices.h"
#include "ui/effects/Wheel.h"

void WheelPage::spin(int slot, const SeaPrizes& won) {
  won_ = won;
  hold();
  spinWheel(get("Img_Pan"), slot, kSlots, {this, &WheelPage::stopped});
}

void WheelPage::stopped() {
  celebrate(std::exchange(won_, {}));
}

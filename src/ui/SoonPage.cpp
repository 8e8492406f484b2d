#include "ui/SoonPage.h"

#include "core/NotificationCenter.h"

void SoonPage::fill() {
  NotificationCenter::share()->addObserver({this, &SoonPage::leaveFor}, "SelectPage");
}

void SoonPage::leaveFor(void*) {
  NotificationCenter::share()->postNotification("SelectPageFinish");
  destroy();
}

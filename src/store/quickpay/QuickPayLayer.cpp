#include "store/quickpay/QuickPayLayer.h"

#include "progression/freegold/FirstAidHelper.h"
#include "ui/SocketSink.h"

void QuickPayLayer::closed() {
  SocketSink* room = SocketSink::g_pSocketSink;
  if (!room) return;
  if (FirstAidHelper::share()->getCount() > 0) {
    room->UpdateShowQuickPayLayer(1);
  } else {
    room->AutoLowConnon();
  }
}

#include "rewards/leaving/ExitGameLayer.h"

#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/base/Scheduler.h"
#include "progression/freegold/purse/MorrowPurseHelper.h"
#include "progression/freegold/timedbags/TimeBagHelper.h"
#include "ui/DialogWords.h"
#include "ui/SocketSink.h"

using namespace engine;

namespace {

// What TimeBagHelper::GetRewardStatu() returns.
enum BagState { kNoDate = 0, kAllTaken = 1, kMoreToCome = 2 };

}  // namespace

ExitGameLayer::ExitGameLayer() : Dialog("ExitGameLayer.json") {
  on("Btn_Exit", &ExitGameLayer::leaveRoom);
  on("Btn_Get", &ExitGameLayer::showOffer);
}

void ExitGameLayer::registerWords() {
  DialogWords::open("ExitGameLayer", &ExitGameLayer::SetRewardTime);
}

void ExitGameLayer::UpdateUIInfo() {
  int state = TimeBagHelper::share()->GetRewardStatu();
  get("Image_AllGet")->setVisible(state == kAllTaken);
  get("Image_TimeUp")->setVisible(state == kMoreToCome && seconds_ <= 0);
  write(get("Label_Time"), state == kNoDate ? FileString::getStringByID(text::kNoTime) : "");
  if (state == kMoreToCome && seconds_ > 0) {
    Scheduler::every({this, &ExitGameLayer::updateGetRewardTime}, 1);
    updateGetRewardTime(0);
  }
  write(get("AtlasLabel_Score"), TimeBagHelper::share()->GetCurrentBagScore());
  MorrowPurseHelper* purse = MorrowPurseHelper::share();
  bool waits = purse->IsGetMorrowPurseScore();  // until it is taken, no shot fills a new purse
  write(get("AtlasLabel_Tomorrow"), waits ? 0 : purse->GetTodayPurseScore());
  get("Label_Tomorrow")->setVisible(!waits);
}

void ExitGameLayer::updateGetRewardTime(float) {
  if (TimeBagHelper::share()->GetRewardStatu() != kMoreToCome) return;
  --seconds_;
  showTime();
  if (seconds_ > 0) return;
  Scheduler::stop({this, &ExitGameLayer::updateGetRewardTime});
  write(get("Label_Time"), "");
  get("Image_TimeUp")->setVisible(true);
}

// Minutes and seconds; no bag takes an hour.
void ExitGameLayer::showTime() {
  write(get("Label_Time"), FileString::fill("%02d:%02d", {seconds_ / 60 % 60, seconds_ % 60}));
}

void ExitGameLayer::leaveRoom() {
  SocketSink* room = SocketSink::g_pSocketSink;
  if (room && room->mayLeave()) {
    SoundHelper::sharedEngine()->changeBackMusic(0);
    room->ExitToll();
  }
  destroy();
}

void ExitGameLayer::showOffer() {
  if (SocketSink* room = SocketSink::g_pSocketSink) room->ShowTimePay();
  destroy();
}

#include "progression/wishdragon/WishDragon.h"

#include "core/CGlobalUnits.h"
#include "core/texts/FileString.h"
#include "engine/animation/Timelines.h"
#include "engine/base/Scheduler.h"
#include "engine/scene/Director.h"
#include "rewards/prizes/GetSeaPrizeLayer.h"
#include "server/Notices.h"
#include "ui/SocketSink.h"

using namespace engine;

namespace {

constexpr int kIsNearText = 1510;
constexpr int kGrantsText = 1511;

}  // namespace

void WishDragon::fill() {
  Timelines::play("WishDragon.json", "swim");
  write(get("Label_Dragon"), FileString::getStringByID(dex_ == kGrants ? kGrantsText : kIsNearText));
  constexpr float kWonder = 1.8f;  // s
  if (dex_ == kGrants) Scheduler::once({this, &WishDragon::TaskInfoFinish}, kWonder);
}

void WishDragon::leave() {
  // Only a wish makes the room wait. When the dragon just passes by, the room may be waiting for something
  // else.
  if (dex_ == kGrants && SocketSink::g_pSocketSink) SocketSink::g_pSocketSink->SendMaryEnd();
  Dialog::leave();
}

void WishDragon::TaskInfoFinish(float) {
  SeaPrizes prizes = wish_.prizes();
  if (prizes.front().count > 0) {
    GetSeaPrizeLayer* won = GetSeaPrizeLayer::create();
    won->SetSeaPrizeInfo(prizes);
    Director::runningScene()->add(won);
  }
  notice::UpdateServerScore.post(g_GlobalUnits.chair);
  destroy();
}

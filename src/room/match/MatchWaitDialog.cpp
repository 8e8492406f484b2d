#include "room/match/MatchWaitDialog.h"

#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "engine/action/Action.h"
#include "server/Notices.h"
#include "server/specialrooms/MatchHelper.h"
#include "ui/SocketSink.h"

using namespace engine;

namespace {
constexpr int kGoText = 2238;
constexpr int kCountText = 2239;  // "3 of 4"
constexpr int kGoSound = 801;     // 802 to 804: one to three
}  // namespace

MatchWaitDialog::MatchWaitDialog() : Dialog("MatchWaitDialog.json") {
  on("Btn_Close", &MatchWaitDialog::leaveMatch);
  notice::MatchAddPlayer.listen({this, &MatchWaitDialog::onMatchAddPlayer});
  notice::MatchStart.listen({this, &MatchWaitDialog::onMatchStart});
}

void MatchWaitDialog::fill() {
  onMatchAddPlayer();
}

void MatchWaitDialog::leaveMatch() {
  destroy();
  if (SocketSink::g_pSocketSink) SocketSink::g_pSocketSink->ExitToll();
}

// The number jumps with each player who comes.
void MatchWaitDialog::onMatchAddPlayer() {
  int ready = std::max(MatchHelper::share()->getReadyCount(), 1);
  Widget* count = get("count");
  write(count, FileString::getStringByID(kCountText, {ready, MatchHelper::kSeats}));
  count->run(sequence({scaleTo(0.1f, 1.3f), easeBounceOut(scaleTo(0.3f, 1))}));
}

void MatchWaitDialog::onMatchStart() {
  get("wait")->setVisible(false);
  stopAllNodeTouch(this);  // a finger can already rest on the sea when "Go!" comes
  setKeysEnabled(false);   // the back key leaves the room, which costs nothing before "Go!"
  delayStart();
}

void MatchWaitDialog::delayStart() {
  if (countdown_ < 0) {
    removeShadow();
    return removeFromParent();
  }
  SoundHelper::sharedEngine()->playEffect(kGoSound + countdown_);
  Widget* number = get("countdown");
  write(number, countdown_ > 0 ? std::to_string(countdown_) : FileString::getStringByID(kGoText));
  number->setVisible(true);
  number->setOpacity(150);
  number->setScale(1.5f);
  number->run(sequence({spawn({fadeTo(0.7f, 255), scaleTo(0.7f, 1)}), delay(0.3f),
                        call({this, &MatchWaitDialog::delayStart})}));
  --countdown_;
}

// What the room does when the network fails: it waits once, then the player has to log in again.
#include "core/texts/FileString.h"
#include "room/SingleGameLayer.h"
#include "room/cannon/GunLayer.h"
#include "ui/LoadDialog.h"
#include "ui/PopDialog.h"
#include "ui/Ways.h"

namespace {

constexpr int kProbeRequest = 10;
constexpr int kWaitingText = 1152;
constexpr int kWaits = 2;  // failures in a row
constexpr int kGivesUp = 3;

}  // namespace

void SingleGameLayer::CallBackAsyncHttpRes(const std::string&, const std::string&, int requestId, int code) {
  if (requestId != kProbeRequest || isLeft()) return;
  bool waited = unanswered_ >= kWaits;
  unanswered_ = code == 0 ? 0 : unanswered_ + 1;
  if (unanswered_ == 0 && waited) {
    guns_->resumePlayer();
    LoadDialog::removeLoadLayer();
  } else if (unanswered_ == kWaits) {
    LoadDialog::create(FileString::getStringByID(kWaitingText));
    guns_->pausePlayer();
  } else if (unanswered_ == kGivesUp) {
    PopDialog::RemovePopDialog();
    closeRoom();
    Ways::toLogin();
  }
}

#include "room/unused/match/MatchExitDialog.h"

#include "ui/SocketSink.h"

MatchExitDialog::MatchExitDialog() : Dialog("MatchExitDialog.json") {
  on("Btn_Exit", &MatchExitDialog::exit);
  on("Btn_Close1", &MatchExitDialog::destroy);
}

void MatchExitDialog::exit() {
  destroy();
  if (SocketSink::g_pSocketSink) SocketSink::g_pSocketSink->ExitToll();
}

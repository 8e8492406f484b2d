#include "room/match/MatchLoginDialog.h"

#include "core/Notices.h"
#include "engine/animation/Timelines.h"
#include "room/match/MatchEnrollDialog.h"
#include "server/specialrooms/MatchHelper.h"
#include "ui/Widgets.h"

using namespace engine;

MatchLoginDialog::MatchLoginDialog() : StudioLayer(kLayout) {
  on("Btn_Room{}", &MatchLoginDialog::enroll);
  on("Btn_Close", &MatchLoginDialog::goHome);
  notice::SelectPage.listen({this, &MatchLoginDialog::OnSelectPage});
}

void MatchLoginDialog::fill() {
  for (int room = 1; room <= MatchHelper::kRooms; ++room) {
    Widget* card = get("Btn_Room{}", room);
    const MatchEnrollInfo& match = *MatchHelper::getEnrollInfo(room);
    write(card->get("Label_Prize"), grouped(match.firstPrize));
    write(card->get("Label_Fee"), grouped(match.fee));
  }
  Timelines::play(kLayout, "in");
}

void MatchLoginDialog::enroll(int room) {
  MatchEnrollDialog* dialog = MatchEnrollDialog::create();
  dialog->setRoom(room);
  add(dialog);
}

void MatchLoginDialog::goHome() {
  notice::showHomePage.post();
}

void MatchLoginDialog::OnSelectPage() {
  stopAllNodeTouch(this);
  if (!Timelines::play(kLayout, "out", {this, &MatchLoginDialog::outFinish})) outFinish();
}

void MatchLoginDialog::outFinish() {
  notice::SelectPageFinish.post();
  destroy();
}

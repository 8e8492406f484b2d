#include "activities/overlord/ActivityFishOverlord.h"

#include "activities/overlord/ActivityFishOverlordHelper.h"
#include "activities/overlord/FishOverlordInfo.h"
#include "core/texts/FileString.h"
#include "engine/action/Action.h"
#include "engine/base/Text.h"
#include "progression/raffle/RaffleHelper.h"
#include "server/Talk.h"
#include "ui/OpenOver.h"
#include "ui/PopDialog.h"

using namespace engine;

using Overlord = ActivityFishOverlordHelper;

namespace {
constexpr int kNoTicketsText = 2627;
constexpr int kTicketsText = 2656;

bool isDone(int slot) {
  return Overlord::share()->GetHolidayFish(slot) == Overlord::share()->GetHolidayFishTaskCount(slot);
}

}  // namespace

ActivityFishOverlord::ActivityFishOverlord() : EventPage("ActivityFishOverlord.json") {
  on("Btn_Box_{}", &ActivityFishOverlord::open);
  on("Btn_Box", &ActivityFishOverlord::openGreat);
  on("Btn_Power_{}", &ActivityFishOverlord::buy);
  on("Btn_Game", &ActivityFishOverlord::showRules);
  on("Btn_Prize", &ActivityFishOverlord::showPrizes);
  on("Img_Prize", &ActivityFishOverlord::hidePrizes);
  hear(&ActivityFishOverlord::opened);
  hear(&ActivityFishOverlord::bought);
}

void ActivityFishOverlord::update() {
  for (int slot = 0; slot < Overlord::kSlots; ++slot) showFish(slot);
  // The ring around the great chest closes by a fifth with each box.
  for (int step = 0; step < Overlord::kSteps; ++step) {
    int status = Overlord::share()->GetFishTaskStatus(step);
    showBox(get("Btn_Box_{}", step), status);
    showPicture(get("Img_Fifth_{}", step),
                status == Overlord::kOpened ? "Img_Overlord_Fifth_1.png" : "Img_Overlord_Fifth_0.png");
  }
  showBox(get("Btn_Box"), Overlord::share()->GetBigPrizeStatus());
  write(get("Label_Tickets"), FileString::getStringByID(kTicketsText, {RaffleHelper::share()->getLottery()}));
}

void ActivityFishOverlord::showFish(int slot) {
  int caught = Overlord::share()->GetHolidayFish(slot);
  int need = Overlord::share()->GetHolidayFishTaskCount(slot);
  write(get("Label_{}", slot), engine::format("%d / %d", caught, need));
  showPicture(get("Img_Ring_{}", slot),
              caught == need ? "Img_Overlord_Ring_1.png" : "Img_Overlord_Ring_0.png");
  showButton(get("Btn_Power_{}", slot), caught < need);
  // A chain links the fish to its neighbour when both are done.
  get("Img_Link_{}", slot)->setVisible(caught == need && isDone((slot + 1) % Overlord::kSlots));
}

// A box that can be opened hops.
void ActivityFishOverlord::showBox(Widget* box, int status) {
  constexpr Color kShut = {150, 160, 180};
  box->stopAllActions();
  box->setScale(1);
  box->setTouchable(status == Overlord::kDone);
  box->setColor(status == Overlord::kRunning ? kShut : Color{255, 255, 255});
  box->get("Img_Taken")->setVisible(status == Overlord::kOpened);
  if (status == Overlord::kDone)
    box->run(forever(sequence({scaleTo(0.15f, 1.15f, 0.9f), easeBackOut(scaleTo(0.35f, 1)), delay(0.4f)})));
}

void ActivityFishOverlord::open(int box) {
  ask(OverlordBoxRequest{box});
}

void ActivityFishOverlord::openGreat() {
  ask(OverlordBoxRequest{Overlord::kGreatBox});
}

void ActivityFishOverlord::buy(int slot) {
  ask(OverlordFishRequest{slot});
}

// Shows what the boxes can hold, over the page.
void ActivityFishOverlord::showPrizes() {
  showButton(get("Img_Prize"), true);
  for (int box : {0, Overlord::kGreatBox}) {
    int place = 0;
    for (const SeaPrizeInfo& prize : Overlord::prizesIn(box))
      showPrize(get("Img_Prize")->get(numbered(box == 0 ? "Small_{}" : "Great_{}", place++)), prize, 70);
  }
}

void ActivityFishOverlord::hidePrizes() {
  showButton(get("Img_Prize"), false);
}

void ActivityFishOverlord::showRules() {
  openOver(this, FishOverlordInfo::create());
}

void ActivityFishOverlord::opened(const OverlordBoxAnswer& answer) {
  celebrate({answer.won});
}

void ActivityFishOverlord::bought(const OverlordFishAnswer& answer) {
  if (!answer.isPaid) PopDialog::say(kNoTicketsText);
  update();
}

#include "activities/list/EventPage.h"

#include "rewards/prizes/GetSeaPrizeLayer.h"
#include "server/player/UserScoreHelper.h"
#include "ui/OpenOver.h"
#include "ui/numbers/GameScoreProxy.h"
#include "ui/scene/NoTouchLayer.h"

// An event may end while its page still reveals a prize, which is the player's already.
void EventPage::leave() {
  if (isRunning()) showGold();
  StudioLayer::leave();
}

void EventPage::hold() {
  NoTouchLayer* blocker = NoTouchLayer::create();
  blocker->setKeysEnabled(true);
  add(blocker, 1, NoTouchLayer::kTag);
}

void EventPage::celebrate(const SeaPrizes& prizes, Collects collects) {
  GetSeaPrizeLayer* won = GetSeaPrizeLayer::create();
  won->SetAutoGet(collects == kByItself);
  show(won, prizes);
}

void EventPage::showBought(const SeaPrizes& goods) {
  GetSeaPrizeLayer* bought = GetSeaPrizeLayer::create();
  bought->setBought();
  bought->SetAutoGet(false);
  show(bought, goods);
}

void EventPage::show(GetSeaPrizeLayer* window, const SeaPrizes& prizes) {
  removeByTag(NoTouchLayer::kTag);
  update();
  window->SetSeaPrizeInfo(prizes);
  openOver(this, window);
}

void EventPage::showGold() {
  GameScoreProxy::share()->updateScore(GameScoreProxy::ownScore(), ownGold());
}

#pragma once

#include <string>

#include "rewards/prizes/PrizeCell.h"
#include "store/purchase/PayBase.h"
#include "ui/StudioLayer.h"

class GetSeaPrizeLayer;

// The page of one event in the list of events. It only shows: what the player has comes from the event's
// model, and what he gets from the game server's answers. Events.h tells how a whole event is written.
//
//   // Seven cards: one for each day on which the player signs in.
//   class ActivityFishSign : public EventPage {
//    public:
//     static ActivityFishSign* create() { return engine::make<ActivityFishSign>(); }
//     ActivityFishSign() : EventPage("ActivityFishSign.json") {
//       on("Btn_Get", &ActivityFishSign::take);
//       hear(&ActivityFishSign::given);
//     }
//
//    private:
//     void update() override;
//     void take() { ask(FishSignRequest{...}); }
//     void given(const FishSignAnswer& answer) { celebrate({...}); }
//   };
//
// One that sells something calls sell(), and updates itself in paySuccess().
//
// The list around it shows the event's name, the time left, and the player's gold and gems. It closes the
// page when the event is over.
class EventPage : public Fruit::StudioLayer, public PayBase {
 public:
  explicit EventPage(const std::string& layout) : StudioLayer(layout) {}

  // Shows all as it is now: when the page opens, after each prize, and when a new day begins.
  virtual void update() = 0;

  void leave() override;

 protected:
  static constexpr int kPaper = 998;  // sound: a card is turned, an envelope opened

  // For a prize that a wheel or an egg has still to reveal: until it is celebrated, nothing on the screen can
  // be touched, and the back key waits, too.
  void hold();
  // Shows over the whole screen what the player was given, and updates the page behind it. He collects it by
  // a tap, or it is collected automatically after a while.
  enum Collects { kByItself, kByTap };
  void celebrate(const SeaPrizes& prizes, Collects collects = kByItself);
  // The same for what he has bought, which waits for his tap.
  void showBought(const SeaPrizes& goods);
  // Updates all gold on the screen to what the player has now.
  static void showGold();

 private:
  void fill() override { update(); }
  void show(GetSeaPrizeLayer* window, const SeaPrizes& prizes);
};

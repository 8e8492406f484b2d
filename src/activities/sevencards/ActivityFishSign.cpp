#include "activities/sevencards/ActivityFishSign.h"

#include "activities/calendar/HolidayActiveHelper.h"
#include "activities/sevencards/ActivityFishSignHelper.h"
#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/action/Action.h"
#include "server/Talk.h"

using namespace engine;

namespace {

constexpr int kTomorrowText = 2602;
constexpr int kAllTakenText = 2603;

using Cards = ActivityFishSignHelper;

}  // namespace

ActivityFishSign::ActivityFishSign() : EventPage("ActivityFishSign.json") {
  on("Btn_Sign", &ActivityFishSign::sign);
  on("Btn_Get", &ActivityFishSign::take);
  hear(&ActivityFishSign::given);
}

void ActivityFishSign::update() {
  Cards* cards = Cards::share();
  for (int card = 0; card < Cards::kCards; ++card) showCard(card);

  bool signs = cards->CheckFishSign();
  bool takes = !signs && cards->firstCard(Cards::kTurned) < Cards::kCards;
  showButton(get("Btn_Sign"), signs);
  showButton(get("Btn_Get"), takes);
  bool isLast = cards->firstCard(Cards::kClosed) == Cards::kCards;
  write(get("Label_Result"), FileString::getStringByID(isLast ? kAllTakenText : kTomorrowText));
  bool goesOn = HolidayActiveHelper::share()->IsOpenTomorrow(event::kSevenCards);
  get("Label_Result")->setVisible(!signs && !takes && (isLast || goesOn));
}

void ActivityFishSign::showCard(int card) {
  Cards::Status status = Cards::share()->GetFishSignStatus(card);
  Widget* face = get("Img_Prize_{}", card);
  write(face->get("Label_Day"), FileString::getStringByID(text::kDay, {card + 1}));
  showPrize(face, Cards::GetFishSignPrizeInfo(card), card == Cards::kCards - 1 ? 170 : 84);
  showPicture(face, status == Cards::kClosed ? "Img_Kit_Cell.png" : "Img_Kit_Cell_Gold.png");
  face->get("Img_Taken")->setVisible(status == Cards::kTaken);

  Widget* rays = get("Img_Light_{}", card);
  rays->setVisible(status == Cards::kTurned);
  rays->stopAllActions();
  rays->run(forever(rotateBy(1, 50)));
  face->stopAllActions();
  face->setScale(1);
  if (status != Cards::kTurned) return;
  face->run(forever(sequence({scaleTo(0.3f, 0.95f, 1.05f), scaleTo(0.3f, 1)})));
}

// Today's card turns over, and is the player's.
void ActivityFishSign::sign() {
  constexpr float kHalfTurn = 0.15f;  // s
  int card = Cards::share()->firstCard(Cards::kClosed);
  Cards::share()->sign();
  SoundHelper::sharedEngine()->playEffect(kPaper);
  update();
  Widget* face = get("Img_Prize_{}", card);
  face->stopAllActions();
  face->run(sequence({scaleTo(kHalfTurn, 0, 1.1f), easeBackOut(scaleTo(kHalfTurn, 1)),
                      call({this, &ActivityFishSign::update})}));
}

void ActivityFishSign::take() {
  ask(FishSignRequest{Cards::share()->firstCard(Cards::kTurned)});
}

void ActivityFishSign::given(const FishSignAnswer& answer) {
  celebrate({Cards::GetFishSignPrizeInfo(answer.card)});
}

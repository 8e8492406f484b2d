#include "activities/unused/fishpond/ActiveFishpondOverlord.h"

#include "activities/unused/fishpond/AcitvityFishpondOverlordRank.h"
#include "activities/unused/fishpond/ActivityFishpondOverlordHelper.h"
#include "activities/unused/fishpond/FishpondMessages.h"
#include "core/DateHelper.h"
#include "core/texts/FileString.h"
#include "engine/base/Scheduler.h"
#include "server/Talk.h"
#include "ui/OpenOver.h"
#include "ui/PopDialog.h"

using namespace engine;

namespace {

constexpr int kChoosePondText = 2752;
constexpr int kChooseTicketsText = 2753;
constexpr int kTooFewTicketsText = 2754;
constexpr int kStakingEndsText = 2755;
constexpr int kNextRoundText = 2756;
constexpr int kNotDrawnText = 2757;
constexpr int kDrawnText = 2758;
constexpr int kTicketsText = 2759;

using Ponds = ActivityFishpondOverlordHelper;

}  // namespace

ActiveFishpondOverlord::ActiveFishpondOverlord()
    : EventPage("ActivityFishpondOverlord.json"),
      pond_(Ponds::share()->GetInvestFishpondID()),
      choice_(Ponds::share()->GetInvestTicketCount()) {
  on("Btn_Fishpond_{}", &ActiveFishpondOverlord::setFishpondNumb);
  on("Btn_FishTicket_{}", &ActiveFishpondOverlord::setFishTicket);
  on("Btn_Invest", &ActiveFishpondOverlord::stake);
  on("Btn_GetAward", &ActiveFishpondOverlord::take);
  on("Btn_Rank", &ActiveFishpondOverlord::showRanks);
  hear(&ActiveFishpondOverlord::given);
}

void ActiveFishpondOverlord::enter() {
  EventPage::enter();
  Scheduler::every({this, &ActiveFishpondOverlord::UpdateActivityTime}, 1);
}

void ActiveFishpondOverlord::update() {
  Ponds* ponds = Ponds::share();
  bool isDrawDay = ponds->GetIsGetPrizeTime();
  bool stakes = !isDrawDay && !ponds->GetIsSendFinish();
  for (int pond = 1; pond <= Ponds::kPonds; ++pond) {
    get("Btn_Fishpond_{}", pond)->setBright(pond != pond_);
    get("Btn_Fishpond_{}", pond)->setTouchable(stakes && pond != pond_);
  }
  for (int choice = 1; choice <= Ponds::kChoices; ++choice) {
    get("Btn_FishTicket_{}", choice)->setBright(choice != choice_);
    get("Btn_FishTicket_{}", choice)->setTouchable(stakes && choice != choice_);
  }
  showButton(get("Btn_Invest"), stakes);
  showButton(get("Btn_GetAward"), ponds->GetPrizeInfo() == Ponds::kWon);

  write(get("Label_Ticket"), FileString::getStringByID(kTicketsText, {Ponds::GetFishTicketCount()}));
  int winner = ponds->GetPrizeFishpondID();
  write(get("Label_FishPongNumb"),
        FileString::getStringByID(winner == 0 ? kNotDrawnText : kDrawnText, {winner}));
  write(get("Label_Time"), FileString::getStringByID(isDrawDay ? kNextRoundText : kStakingEndsText,
                                                     {DateHelper::FormatToHour(ponds->GetCountDown())}));
}

void ActiveFishpondOverlord::setFishpondNumb(int pond) {
  pond_ = pond;
  update();
}

void ActiveFishpondOverlord::setFishTicket(int choice) {
  choice_ = choice;
  update();
}

void ActiveFishpondOverlord::stake() {
  int missing = 0;
  if (pond_ == 0) {
    missing = kChoosePondText;
  } else if (choice_ == 0) {
    missing = kChooseTicketsText;
  } else if (Ponds::GetFishTicketCount() < Ponds::stakeOf(choice_).tickets) {
    missing = kTooFewTicketsText;
  }
  if (missing != 0) return PopDialog::say(missing);
  ask(FishpondStakeRequest{pond_, choice_});
}

void ActiveFishpondOverlord::take() {
  ask(FishpondPrizeRequest{});
}

void ActiveFishpondOverlord::given(const FishpondPrizeAnswer& answer) {
  celebrate({{kLastGoldPrize, answer.gold}});
}

void ActiveFishpondOverlord::showRanks() {
  openOver(this, AcitvityFishpondOverlordRank::create());
}

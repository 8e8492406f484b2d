#include "activities/unused/phoneprize/ActivityYarvel.h"

#include "activities/calendar/Events.h"
#include "activities/calendar/HolidayActiveHelper.h"
#include "activities/list/EventRules.h"
#include "activities/unused/phoneprize/ActivityYarvelHelper.h"
#include "activities/unused/phoneprize/ActivityYarvelRank.h"
#include "activities/unused/phoneprize/YarvelMessages.h"
#include "core/texts/FileString.h"
#include "server/Talk.h"
#include "store/purchase/Purchases.h"
#include "ui/OpenOver.h"
#include "ui/PopDialog.h"

namespace {

constexpr int kRulesText = 2737;
constexpr int kTodayText = 2772;
constexpr int kTooFewText = 2773;
constexpr int kCounts[] = {1, 10};

}  // namespace

ActivityYarvel::ActivityYarvel() : EventPage("ActivityYarvel.json") {
  on("Btn_Buy_{}", &ActivityYarvel::buy);
  on("Btn_Light_{}", &ActivityYarvel::open);
  on("Btn_Rank_{}", &ActivityYarvel::showRanks);
  on("Btn_Info", &ActivityYarvel::showRules);
  hear(&ActivityYarvel::opened);
  notice::AddYarvel.listen({this, &ActivityYarvel::bought});
}

void ActivityYarvel::update() {
  ActivityYarvelHelper* shells = ActivityYarvelHelper::share();
  write(get("Label_HaveBanger"), FileString::getStringByID(kTodayText, {shells->GetYarvelCount()}));
  write(get("Label_AllBanger"), shells->GetHaveYarvelCount());
  // Nothing is sold on the last days, which only pay the places.
  bool sells = !HolidayActiveHelper::share()->IsGetPrizeDay(event::kPhonePrize);
  for (int pack : {0, 1}) showButton(get("Btn_Buy_{}", pack), sells);
}

void ActivityYarvel::buy(int pack) {
  constexpr int kSeller = 14;
  gold_ = pack == 0 ? 66'000 : 952'000;
  if (pack == 0) pay_unify(PayId::PhonePrizeFew, 60, gold_, 1, kSeller);
  if (pack == 1) pay_unify(PayId::PhonePrizeMany, 680, gold_, 1, kSeller);
}

void ActivityYarvel::bought(int shells) {
  showBought({{kPhonePointsPrize, shells}, {kLastGoldPrize, gold_}});
}

void ActivityYarvel::open(int choice) {
  ask(YarvelRequest{kCounts[choice]});
}

void ActivityYarvel::opened(const YarvelAnswer& answer) {
  if (answer.won.empty()) return PopDialog::say(kTooFewText);
  celebrate(answer.won, kByTap);
}

void ActivityYarvel::showRanks(int board) {
  ActivityYarvelRank* ranks = ActivityYarvelRank::create();
  ranks->SetShowDex(board);
  openOver(this, ranks);
}

void ActivityYarvel::showRules() {
  EventRules::open(this, event::kPhonePrize, kRulesText);
}

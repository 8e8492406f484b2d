#include "activities/firecrackers/ActivityBanger.h"

#include <algorithm>
#include <utility>

#include "activities/calendar/Events.h"
#include "activities/calendar/HolidayActiveHelper.h"
#include "activities/firecrackers/ActivityBangerHelper.h"
#include "activities/firecrackers/ActivityBangerRank.h"
#include "activities/list/EventRules.h"
#include "core/SoundHelper.h"
#include "engine/action/Action.h"
#include "engine/scene/Particles.h"
#include "engine/ui/TextLabel.h"
#include "server/Talk.h"
#include "store/purchase/Purchases.h"
#include "ui/OpenOver.h"
#include "ui/PopDialog.h"

using namespace engine;

namespace {

constexpr int kTooFewText = 2710;
constexpr int kRulesText = 2736;
constexpr int kCounts[] = {1, 10};
constexpr int kBurn = 2404;  // sound

constexpr float kFuse = 0.5f;   // s that the fuse burns
constexpr float kSmoke = 0.5f;  // s until the prizes are shown

// How many firecrackers fit on the string, and how far apart they hang.
constexpr int kMostSeen = 14;
constexpr float kApart = 12.5f;

ActivityBangerHelper* crackers() {
  return ActivityBangerHelper::share();
}

}  // namespace

ActivityBanger::ActivityBanger() : EventPage("ActivityBanger.json") {
  on("Btn_Light_{}", &ActivityBanger::light);
  on("Btn_Buy_{}", &ActivityBanger::buy);
  on("Btn_Info", &ActivityBanger::openInfo);
  on("Btn_Rank_Day", &ActivityBanger::openDayRanks);
  on("Btn_Rank_Year", &ActivityBanger::openRanks);
  hear(&ActivityBanger::lit);
  notice::Purchased.listen({this, &ActivityBanger::paid});
}

void ActivityBanger::update() {
  for (const char* ranks : {"Btn_Rank_Day", "Btn_Rank_Year"})
    get(ranks)->get<TextLabel>("Label_Rank")->setAlignY(AlignY::Center);
  int count = crackers()->GetHaveBangerCount();
  write(get("Label_HaveBanger"), count);
  int seen = std::min(count, kMostSeen);
  setRows("Cracker", seen, &ActivityBanger::hang);
  Widget* cord = get("Cord");
  cord->setVisible(seen > 0);
  float top = cord->position().y + cord->size().height;
  cord->setSize({cord->size().width, 40 + kApart * static_cast<float>(seen)});
  cord->setPosition({cord->position().x, top - cord->size().height});
  SeaPrizes won = crackers()->wonSoFar();
  for (int i = 0; i < static_cast<int>(won.size()); ++i) {
    showPrize(get("Won_{}", i), won[i], 36);
    write(get("Won_{}", i)->get("Label_Count"), grouped(won[i].count));
  }
  // Nothing is sold on the last days.
  bool sells = !HolidayActiveHelper::share()->IsGetPrizeDay(event::kFirecrackers);
  for (int pack : {0, 1}) showButton(get("Btn_Buy_{}", pack), sells);
}

void ActivityBanger::hang(Widget* cracker, int number) {
  float side = number % 2 == 0 ? -1.0f : 1.0f;
  cracker->setPosition(cracker->position() + Vec2{20 * side, -kApart * static_cast<float>(number)});
  cracker->setRotation(-38 * side);
}

void ActivityBanger::light(int choice) {
  ask(BangerRequest{kCounts[choice]});
}

void ActivityBanger::lit(const BangerAnswer& answer) {
  if (answer.won.empty()) return PopDialog::say(kTooFewText);
  won_ = answer.won;
  hold();
  SoundHelper::sharedEngine()->playEffect(kBurn);
  Widget* string = get("String");
  Widget* cord = get("Cord");
  Particles* fuse = Particles::create("FuseSparks.plist");
  fuse->setPosition(cord->position() + Vec2{cord->size().width / 2, 0});
  fuse->run(sequence({moveBy(kFuse, {0, 36}), removeSelf()}));
  string->add(fuse, 1);
  string->run(sequence({repeat(sequence({moveBy(0.05f, {3, 0}), moveBy(0.05f, {-3, 0})}), 5),
                        call({this, &ActivityBanger::bursts}), delay(kSmoke),
                        call({this, &ActivityBanger::showWon})}));
}

void ActivityBanger::bursts() {
  Widget* cord = get("Cord");
  Vec2 end = get("String")->position() + cord->position() + Vec2{cord->size().width / 2, 36};
  Widget* flash = get("Img_Flash");
  flash->setPosition(end);
  flash->setScale(0.3f);
  flash->setOpacity(255);
  flash->run(spawn({easeOut(scaleTo(0.4f, 1.6f), 2), engine::fadeOut(0.4f)}));
  for (const char* file : {"baozha.plist", "FirecrackerSmoke.plist"}) {
    Particles* burst = Particles::create(file);
    burst->setPosition(end);
    burst->setRemovesItself(true);
    root()->add(burst, 5);
  }
  update();
}

void ActivityBanger::showWon() {
  celebrate(std::exchange(won_, {}), kByTap);
}

void ActivityBanger::buy(int pack) {
  constexpr struct {
    int payId;
    int crackers;
  } kPacks[] = {{PayId::FirecrackersFew, 6}, {PayId::FirecrackersMany, 75}};
  bought_ = {{kFirecrackerPrize, kPacks[pack].crackers}};
  sell(kPacks[pack].payId, SellerId::Firecrackers);
}

// VIPs get more gold than the pack says.
void ActivityBanger::paid(const Purchase& purchase) {
  bought_.push_back({kLastGoldPrize, purchase.gold});
}

void ActivityBanger::paySuccess(const std::string&) {
  showBought(bought_);
}

void ActivityBanger::openInfo() {
  EventRules::open(this, event::kFirecrackers, kRulesText);
}

void ActivityBanger::openDayRanks() {
  openOver(this, ActivityBangerRank::create());
}

void ActivityBanger::openRanks() {
  ActivityBangerRank* ranks = ActivityBangerRank::create();
  ranks->SetShowDex(ActivityBangerHelper::kTotalRank);
  openOver(this, ranks);
}

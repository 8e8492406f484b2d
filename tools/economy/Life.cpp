#include "Life.h"

#include <algorithm>

#include "core/DateHelper.h"
#include "engine/base/Clock.h"
#include "engine/base/Scheduler.h"
#include "progression/bag/SkillPropHelper.h"
#include "progression/freegold/AdvertisingHelper.h"
#include "progression/freegold/FirstAidHelper.h"
#include "progression/freegold/TimeBagHelper.h"
#include "progression/medals/MedalLevelHelper.h"
#include "progression/newplayer/NewPlayerActiveHelper.h"
#include "progression/signin/DailyLandHelper.h"
#include "progression/tasks/ThroughTaskHelper.h"
#include "progression/wishdragon/WishDragonHelper.h"
#include "server/CannonRules.h"
#include "server/LobbyMessages.h"
#include "server/RoomPrices.h"
#include "server/ServerConfig.h"
#include "server/sea/FishTask.h"

using FishSpace::FishesManageServer;
using FishSpace::FishTask;

namespace {

constexpr double kPace[] = {0, 5, 8, 10, 10, 10};  // shots a second, by room
constexpr int kFewShots = 200;                     // of the smallest cannon: time for a smaller room
constexpr double kSettled = 60;                    // s in a room before he looks for another one
constexpr int kDue = 1;

FishesManageServer* server() {
  return FishesManageServer::share(true);
}

}  // namespace

Life::Life(const Habits& habits, int minutesADay, bool likesAdverts, Diary& diary)
    : habits_(habits), minutesADay_(minutesADay), likesAdverts_(likesAdverts), diary_(diary) {
  notice::ShowDragonBall.listen({this, &Life::makeWish});
}

void Life::live() {
  for (day_ = 1; day_ <= kDays; ++day_) {
    table_ = std::make_unique<Fisher>(habits_.wantsBags);
    table_->setTaps(habits_.taps);
    collect();
    shop();
    for (double left = minutesADay_ * 60; left > 0;) left -= visitRoom(left);
    endPoverty();
    collect();
    countShots();
    sleep();
  }
  diary_.left = gold();
  diary_.lived = true;
}

int64_t Life::gold() const {
  return server()->getRealScore();
}

bool Life::watches() const {
  return likesAdverts_ && ServerConfig::share()->GetChannelCfg().bAdvertising_NEW == 1;
}

template <class Action>
void Life::earn(Source source, Action action) {
  int64_t before = gold();
  action();
  diary_.gold[source] += static_cast<double>(gold() - before);
}

template <class Record>
void Life::ask(uint16_t request, const Record& record) {
  sendLobbyData(request, &record, sizeof record);
}

// --- In the lobby ---

void Life::collect() {
  earn(kSignIn, [this] { signIn(); });
  earn(kMedals, [this] { takeMedals(); });
  earn(kFirstWeek, [this] { takeFirstWeeksPrizes(); });
  earn(kDrills, [this] { dig(); });
  earn(kTrips, [this] { sail(); });
  watchAdvert();
}

void Life::signIn() {
  DailyLandHelper* days = DailyLandHelper::share();
  ask(LobbyRequest::SignIn, SignInRequest{watches() ? SignInRequest::kTodayDoubled : SignInRequest::kToday});
  for (uint8_t i = 0; i < DailyLandHelper::kContinuTasks; ++i) {
    if (days->GetContinuSignTask(i).cbStatus == kDue)
      ask(LobbyRequest::SignIn, SignInRequest{SignInRequest::kInARow, i});
  }
  for (uint8_t i = 0; i < DailyLandHelper::kTotalTasks; ++i) {
    if (days->GetTotalSignTask(i).cbStatus == kDue)
      ask(LobbyRequest::SignIn, SignInRequest{SignInRequest::kInTheMonth, i});
  }
}

void Life::takeMedals() {
  constexpr int kLastWithAdvert = 1;
  MedalLevelHelper* medals = MedalLevelHelper::share();
  for (int row = 0; row < MedalLevelHelper::kTasks; ++row) medals->FinishMedalTaskPrize(row);
  for (int chest = 0; chest < MedalLevelHelper::kChests; ++chest) {
    int doubled = chest <= kLastWithAdvert && watches();
    if (medals->checkTodayMedal(chest)) ask(LobbyRequest::MedalChest, MedalChestRequest{chest, doubled});
  }
}

void Life::takeFirstWeeksPrizes() {
  NewPlayerActiveHelper* week = NewPlayerActiveHelper::share();
  for (int task = 0; task < NewPlayerActiveHelper::kTasks; ++task) {
    if (week->getNewPlayerInfo(task)->cbStatus == kTaskFinished)
      ask(LobbyRequest::NewPlayerPrize, NewPlayerPrizeRequest{task});
  }
  week->CheckTaskFinish();
  if (week->GetTaskFinish() != kDue) return;
  ask(LobbyRequest::NewPlayerPrize, NewPlayerPrizeRequest{0, 1});
  week->SetTaskFinish(2);
}

bool Life::watchAdvert() {
  AdvertisingHelper* adverts = AdvertisingHelper::share();
  adverts->CheckActiveInit();
  if (!watches() || !adverts->getCanGetPrizeNow()) return false;
  earn(kAdverts, [&] {
    SeaPrizeInfo prize = adverts->getPrizeInfo();
    ask(LobbyRequest::AdvertPrize, PrizeRecord{prize.type, static_cast<int32_t>(prize.count)});
  });
  return true;
}

// --- In a room ---

int Life::roomFor(int64_t gold) const {
  int room = 1;
  while (room < Diary::kRooms &&
         static_cast<double>(gold) >=
             habits_.caution * ThroughTaskHelper::share()->getThroughTaskInfo(room + 1)->MinScore)
    ++room;
  return room;
}

// Answers how long he has stayed.
double Life::visitRoom(double time) {
  room_ = roomFor(gold());
  for (int room = 1; room <= room_; ++room) {
    if (diary_.reached[room] == 0) diary_.reached[room] = day_;
  }
  table_->enterRoom(room_);
  table_->setPace(kPace[room_], 0);
  chooseCannon();
  untilBag_ = TimeBagHelper::share()->GetCurrentGetTime();
  double played = 0;
  while (played < time) {
    table_->look();
    played += Fisher::kLook;
    openTimedBag();
    openBags();
    watchForFish();
    if (gold() < CannonRules::lowest()) {
      if (room_ > 1 || !waitForGold()) break;
      continue;
    }
    endPoverty();
    if (gold() < cannonChosenWith_ / 2 || gold() > cannonChosenWith_ * 2 ||
        gold() < server()->getRealCannon())
      chooseCannon();
    if (played < kSettled) continue;
    if (roomFor(gold()) > room_ || (room_ > 1 && gold() < kFewShots * CannonRules::lowest())) break;
  }
  table_->leaveRoom();
  return played;
}

void Life::chooseCannon() {
  cannonChosenWith_ = gold();
  table_->takeCannon(std::min(habits_.cannon * server()->GetInitCannon(gold()), static_cast<double>(gold())));
}

void Life::openTimedBag() {
  TimeBagHelper* bags = TimeBagHelper::share();
  untilBag_ -= Fisher::kLook;
  if (untilBag_ > 0 || bags->GetCurrentBagScore() == 0) return;
  earn(kTimedBags, [this] { ask(LobbyRequest::TimedBag, int32_t{watches()}); });
  untilBag_ = bags->GetCurrentGetTime();
}

// Of the things in a bag only the submarines bring gold.
void Life::openBags() {
  SkillPropHelper* things = SkillPropHelper::share();
  for (int bags = table_->newlyCaught(FishTask::kBag); bags > 0; --bags) sendLobbyData(LobbyRequest::RedBag);
  for (PropType boat = prop::kFirstSubmarine; boat <= prop::kLastSubmarine; ++boat) {
    if (things->UseProp(boat))
      earn(kSubmarines, [&] { table_->sendSubmarine(boat - prop::kFirstSubmarine); });
  }
}

// An advert fish offers a film; the day's third pays double.
void Life::watchForFish() {
  constexpr int kFilmsADay = 3;
  constexpr int kGold = 3;
  AdvertisingHelper* adverts = AdvertisingHelper::share();
  if (table_->newlyCaught(FishTask::kGift) == 0 || !watches()) return;
  int seen = adverts->getADDoubleTime();
  if (seen >= kFilmsADay) return;
  adverts->setADCannonMultiple(server()->getRealCannon());
  int32_t gold = adverts->getADPrizeScore() * (seen == kFilmsADay - 1 ? 2 : 1);
  earn(kAdvertFish, [&] { ask(LobbyRequest::AdvertPrize, PrizeRecord{kGold, gold}); });
}

int Life::onLobbyDataEvent(uint16_t id, const void* data, uint16_t size) {
  int32_t gold;
  if (id != LobbyAnswer::ScratchCardDue || !takeRecord(data, size, gold)) return 0;
  earn(kScratchCards, [=] { server()->UpdateServerScore(gold, true); });
  return 1;
}

// The ball has heard another shot.
void Life::makeWish() {
  constexpr int kShotsForBall = 300;
  constexpr int kShotsForWish = 1000;
  WishDragonHelper* dragon = WishDragonHelper::share();
  if (dragon->GetShotCount() - kShotsForBall < kShotsForWish * (dragon->GetWishDragonCount() + 1)) return;
  earn(kWishes, [this] { sendLobbyData(LobbyRequest::WishDragon); });
}

bool Life::waitForGold() {
  poorFor_ += Fisher::kLook;
  waitedFor_ += Fisher::kLook;
  if (FirstAidHelper::share()->getCount() == 0) return !watchAdvert();
  if (waitedFor_ < FirstAidHelper::share()->waitingTime()) return true;
  earn(kRelief, [this] { ask(LobbyRequest::Relief, ReliefRequest{ReliefRequest::kInRoom, watches()}); });
  endPoverty();
  chooseCannon();
  return true;
}

void Life::endPoverty() {
  diary_.longestPoverty = std::max(diary_.longestPoverty, poorFor_);
  diary_.poverty += poorFor_;
  if (day_ == 1) diary_.firstDaysPoverty += poorFor_;
  poorFor_ = waitedFor_ = 0;
}

// --- The day is over ---

void Life::countShots() {
  constexpr int kDaysAMonth = kDays / Diary::kMonths;
  constexpr int64_t kEnoughShots = 20;
  Diary::Shots& month = diary_.shots[(day_ - 1) / kDaysAMonth];
  for (const auto& [kind, count] : table_->counts(0)) {
    month.cost += count.cost;
    month.paid += count.paid;
    month.promised += count.expected;
    diary_.gold[kShots] += count.paid - count.cost;
    // The game learns how fast he taps: the first card fish is easier to get.
    bool isHandNew = kind == StandIn::kSpecial + FishTask::kCardFish && !hasTapped_;
    if (isHandNew) hasTapped_ = count.catches > 0;
    if (isHandNew || count.shots < kEnoughShots || count.expected <= diary_.bestFish * count.cost) continue;
    diary_.bestFish = count.expected / count.cost;
    diary_.bestKind = kind;
  }
}

void Life::sleep() {
  constexpr int64_t kDay = 24 * 3600;
  int64_t now = engine::Clock::now().seconds;
  int64_t morning = DateHelper::StrToTime(DateHelper::FormatToDay(now + kDay) + " 10:00:00");
  engine::Clock::advance(static_cast<double>(morning - now));
  engine::stepTime(0);
}

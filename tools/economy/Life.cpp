#include "Life.h"

#include <algorithm>

#include "core/DateHelper.h"
#include "engine/base/Clock.h"
#include "engine/base/Scheduler.h"
#include "evening/Evening.h"
#include "evening/Pastime.h"
#include "progression/tasks/ThroughTaskHelper.h"
#include "server/ServerConfig.h"
#include "server/cannons/CannonRules.h"
#include "server/cannons/RoomPrices.h"
#include "server/sea/FishTask.h"

using FishSpace::FishesManageServer;
using FishSpace::FishTask;

namespace {

constexpr double kPace[] = {0, 5, 8, 10, 10, 10};  // shots a second, by room
constexpr int kFewShots = 200;                     // of the smallest cannon: time for a smaller room
constexpr double kSettled = 60;                    // s in a room before he looks for another one
constexpr float kWayBack = 10;                     // s until he has left the room and looks round the lobby

FishesManageServer* server() {
  return FishesManageServer::share(true);
}

}  // namespace

Life::Life(const Habits& habits, int minutesADay, bool likesAdverts, Diary& diary)
    : habits_(habits), minutesADay_(minutesADay), likesAdverts_(likesAdverts), diary_(diary) {
  for (const Evening& pastime : Evening::list())
    evening_.push_back(pastime.begin(*this, diary.gold.at(evening_.size())));
}

Life::~Life() = default;

void Life::live() {
  for (day_ = 1; day_ <= kDays; ++day_) {
    table_ = std::make_unique<Fisher>(habits_.wantsBags);
    table_->setTaps(habits_.taps);
    inStages_ = 0;
    visitLobby();
    for (double left = secondsToday() - inStages_; left > 0; left -= played_) visitRoom(left);
    endPoverty();
    engine::stepTime(kWayBack);
    visitLobby();
    countShots();
    countNews();
    countGold();
    sleep();
  }
  diary_.left = gold();
  diary_.lived = true;
}

double Life::secondsToday() const {
  constexpr double kShortEvening = 0.25;
  double share = !habits_.wantsWishes ? 1 : day_ % 2 != 0 ? kShortEvening : 2 - kShortEvening;
  return minutesADay_ * 60 * share;
}

int64_t Life::gold() const {
  return server()->getRealScore();
}

bool Life::isPoor() const {
  return gold() < CannonRules::lowest();
}

bool Life::watches() const {
  return likesAdverts_ && ServerConfig::share()->GetChannelCfg().bAdvertising_NEW == 1;
}

void Life::visitLobby() {
  for (const auto& pastime : evening_) pastime->inLobby();
  mostToday_ = std::max(mostToday_, gold());
}

int Life::roomFor(int64_t gold) const {
  int room = 1;
  while (room < Diary::kRooms &&
         static_cast<double>(gold) >=
             habits_.caution * ThroughTaskHelper::share()->getThroughTaskInfo(room + 1)->MinScore)
    ++room;
  return room;
}

void Life::visitRoom(double time) {
  room_ = roomFor(gold());
  for (int room = 1; room <= room_; ++room) {
    if (diary_.reached[room] == 0) diary_.reached[room] = day_;
  }
  table_->enterRoom(room_);
  table_->setPace(kPace[room_], 0);
  chooseCannon();
  for (played_ = 0; played_ < time && !looksForAnotherRoom();) {
    table_->look();
    played_ += Fisher::kLook;
    for (const auto& pastime : evening_) pastime->atTable();
    mostToday_ = std::max(mostToday_, gold());
    if (isPoor()) {
      poorFor_ += Fisher::kLook;
      continue;
    }
    endPoverty();
    bool hasAnotherPurse = gold() < cannonChosenWith_ / 2 || gold() > cannonChosenWith_ * 2;
    if (hasAnotherPurse || gold() < server()->getRealCannon()) chooseCannon();
  }
  table_->leaveRoom();
}

void Life::visitStage(int stage) {
  constexpr double kMostOfTheDay = 0.3;
  ThroughTaskHelper* stages = ThroughTaskHelper::share();
  double time = kMostOfTheDay * secondsToday();
  table_->enterRoom(stage);
  table_->setPace(kPace[Diary::kRooms], 0);
  table_->lookFor(stages->getThroughTaskInfo(stage)->FishType);
  chooseCannon();
  while (inStages_ < time && stages->fishStillNeeded(stage) > 0 && gold() >= server()->getRealCannon()) {
    table_->look();
    inStages_ += Fisher::kLook;
  }
  table_->lookFor(Fisher::kAnyFish);
  table_->leaveRoom();
}

// A player without gold waits for more in the first room.
bool Life::looksForAnotherRoom() const {
  if (isPoor()) return room_ > 1;
  if (played_ < kSettled) return false;
  return roomFor(gold()) > room_ || (room_ > 1 && gold() < kFewShots * CannonRules::lowest());
}

void Life::chooseCannon() {
  cannonChosenWith_ = gold();
  table_->takeCannon(std::min(habits_.cannon * server()->GetInitCannon(gold()), static_cast<double>(gold())));
  largestCannon_ = std::max<int>(largestCannon_, server()->getRealCannon());
}

void Life::endPoverty() {
  diary_.longestPoverty = std::max(diary_.longestPoverty, poorFor_);
  diary_.poverty += poorFor_;
  if (day_ == 1) diary_.firstDaysPoverty += poorFor_;
  poorFor_ = 0;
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
    diary_.goldFromShots += count.paid - count.cost;
    // Until the game knows how fast he taps, card fish are easier to catch, and don't count as the best fish.
    bool isHandNew = kind == StandIn::kSpecial + FishTask::kCardFish && !hasTapped_;
    if (isHandNew) hasTapped_ = count.catches > 0;
    if (isHandNew || count.shots < kEnoughShots || count.expected <= diary_.bestFish * count.cost) continue;
    diary_.bestFish = count.expected / count.cost;
    diary_.bestKind = kind;
  }
}

void Life::countNews() {
  constexpr int kFirstDays = 30;
  if (day_ > kFirstDays) return;
  int room = Diary::kRooms;
  while (room > 1 && diary_.reached[room] == 0) --room;
  routine_ = news_.hasCome(room, largestCannon_) ? 0 : routine_ + 1;
  diary_.longestRoutine = std::max(diary_.longestRoutine, routine_);
}

void Life::countGold() {
  constexpr int kFirstWeek = 7;
  if (day_ > kFirstWeek) diary_.greatestLeap = std::max(diary_.greatestLeap, 1.0 * gold() / mostEver_);
  mostEver_ = std::max(mostEver_, mostToday_);
  mostToday_ = 0;
}

void Life::sleep() {
  constexpr int64_t kDay = 24 * 3600;
  int64_t now = engine::Clock::now().seconds;
  int64_t morning = DateHelper::StrToTime(DateHelper::FormatToDay(now + kDay) + " 10:00:00");
  engine::Clock::advance(static_cast<double>(morning - now));
  engine::stepTime(0);
}

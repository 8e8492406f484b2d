#include "activities/exchange/PayAwardHelper.h"

#include <algorithm>

#include "activities/calendar/HolidayActiveHelper.h"
#include "activities/seasons/ActivityNewActivityHelper.h"
#include "core/config/ReadIniHelper.h"
#include "engine/base/Text.h"
#include "progression/vip/CannonWardrobe.h"
#include "rewards/prizes/PrizeNumbers.h"
#include "rewards/prizes/Prizes.h"
#include "server/PanStatisticsHelper.h"
#include "server/Requests.h"
#include "server/Talk.h"

namespace {

constexpr int kMostSections = 50;
constexpr int kPack = 98;  // a pack of several prizes

std::string countKey(int i) {
  return engine::format("iChangeCount%d", i);
}

}  // namespace

PayAwardHelper* PayAwardHelper::share() {
  static auto* helper = new PayAwardHelper;
  return helper;
}

void PayAwardHelper::registerFeature() {
  Requests::lobby().answer<PayAwardRequest>(
      [](const PayAwardRequest& request) { tell(share()->exchange(request.activity, request.prize)); });
}

PayAwardAnswer::Status PayAwardHelper::status(int activity, int i) {
  bool isOpen = HolidayActiveHelper::share()->IsOpenHolidayActive(activity);
  if (!isOpen || GetChangeCount(activity, i) < 1) return PayAwardAnswer::kNoneLeft;
  if (isOwned(activity, i)) return PayAwardAnswer::kOwned;
  int owned = ActivityNewActivityHelper::share()->GetResCount(activity);
  return owned < GetPrizeInfo(activity, i).iResourceCount ? PayAwardAnswer::kTooDear : PayAwardAnswer::kDone;
}

PayAwardAnswer PayAwardHelper::exchange(int activity, int i) {
  constexpr int kFirstUse = 40400;
  if (PayAwardAnswer::Status refusal = status(activity, i); refusal != PayAwardAnswer::kDone)
    return {refusal, {}};
  SeaPrizes won = prizes(activity, i);
  SubChangeCount(activity, i);
  ActivityNewActivityHelper::share()->SubRes(activity, GetPrizeInfo(activity, i).iResourceCount);
  Prizes::give(won);
  PanStatisticsHelper::share()->useFunction(kFirstUse + i, 1);
  return {PayAwardAnswer::kDone, won};
}

SeaPrizes PayAwardHelper::takeRest(int activity) {
  Exchange* exchange = find(activity);
  auto* seasons = ActivityNewActivityHelper::share();
  SeaPrizes rest;
  for (int i = kPrizes - 1; exchange && i >= 0; --i) {
    int price = std::max(exchange->prizes[i].iResourceCount, 1);
    int count =
        isOwned(activity, i) ? 0 : std::min(exchange->left[i], seasons->GetResCount(activity) / price);
    if (count < 1) continue;
    exchange->left[i] -= count;
    exchange->file.save();
    seasons->SubRes(activity, count * price);
    for (const SeaPrizeInfo& prize : times(count, prizes(activity, i))) rest.push_back(prize);
  }
  return rest;
}

PayAwardHelper::Exchange::Exchange(int activity)
    : activity(activity), file(engine::format("PayAwardInfo%d.dat", activity), [this] { return state(); }) {}

Json::Value PayAwardHelper::Exchange::state() const {
  Json::Value state;
  for (int i = 0; i < kPrizes; ++i) state[countKey(i)] = left[i];
  state["strDate"] = period;
  return state;
}

PayAwardHelper::PayAwardHelper() {
  loadPayAwardPrizeInfo();
  for (auto& exchange : exchanges_) load(*exchange);
}

void PayAwardHelper::loadPayAwardPrizeInfo() {
  ReadIniHelper config;
  config.ReadFileData("PayAwardConfig.ini");
  for (int number = 0; number < kMostSections; ++number) {
    std::string section = std::to_string(number);
    int activity = config.GetValueInt("ActiveID", section);
    if (activity == 0) continue;
    Exchange* exchange = find(activity);
    if (!exchange) exchange = exchanges_.emplace_back(std::make_unique<Exchange>(activity)).get();
    for (int i = 0; i < kPrizes; ++i) {
      auto value = [&](const char* key) {
        return config.GetValueInt(engine::format("%s_%d", key, i), section);
      };
      exchange->prizes[i] = {value("PrizeType"), value("SpecialID"), value("HotID"), value("ExchangeCount"),
                             value("ResourceCount")};
    }
  }
}

void PayAwardHelper::load(Exchange& exchange) {
  Json::Value saved = exchange.file.load();
  exchange.period = json::text(saved, "strDate");
  for (int i = 0; i < kPrizes; ++i)
    exchange.left[i] = json::number32(saved, countKey(i).c_str(), exchange.prizes[i].iExchangeCount);
}

void PayAwardHelper::startPeriod(Exchange& exchange) {
  for (int i = 0; i < kPrizes; ++i) exchange.left[i] = exchange.prizes[i].iExchangeCount;
  exchange.period = HolidayActiveHelper::share()->GetHolidayActiveDate(exchange.activity);
  exchange.file.save();
}

PayAwardHelper::Exchange* PayAwardHelper::find(int activity) const {
  for (const auto& exchange : exchanges_) {
    if (exchange->activity == activity) return exchange.get();
  }
  return nullptr;
}

int32_t* PayAwardHelper::findLeft(int activity, int i) {
  Exchange* exchange = find(activity);
  if (!exchange || i < 0 || i >= kPrizes) return nullptr;
  std::string period = HolidayActiveHelper::share()->GetHolidayActiveDate(activity);
  if (!period.empty() && exchange->period != period) startPeriod(*exchange);
  return &exchange->left[i];
}

PayAwardPrizeInfo PayAwardHelper::GetPrizeInfo(int activity, int i) const {
  const Exchange* exchange = find(activity);
  return exchange && i >= 0 && i < kPrizes ? exchange->prizes[i] : PayAwardPrizeInfo{};
}

int PayAwardHelper::GetChangeCount(int activity, int i) {
  const int32_t* left = findLeft(activity, i);
  return left ? *left : 0;
}

void PayAwardHelper::SubChangeCount(int activity, int i) {
  int32_t* left = findLeft(activity, i);
  if (!left) return;
  --*left;
  find(activity)->file.save();
}

void PayAwardHelper::CheckActiveInit(int activity) {
  if (Exchange* exchange = find(activity)) startPeriod(*exchange);
}

SeaPrizes PayAwardHelper::prizes(int activity, int i) const {
  int prize = GetPrizeInfo(activity, i).iPrizeType;
  if (prize != kPack) return {{PayAwardPrizeId2SeaPrizeId(prize), 1}};
  return {
      {kFirstDrillPrize + 2, 1}, {kFirstBoxBombPrize + 3, 1}, {kSkillPackPrize, 3}, {kRaffleTicketPrize, 10}};
}

bool PayAwardHelper::isOwned(int activity, int i) const {
  return CannonWardrobe::share()->has(prizes(activity, i).front());
}

int PayAwardHelper::PayAwardPrizeId2SeaPrizeId(int prize) {
  return prize == kPack ? kPack : std::max(prizeOf(PrizeNumbers::kExchange, prize), 0);
}

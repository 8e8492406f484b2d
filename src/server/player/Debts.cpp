#include "server/player/Debts.h"

#include <algorithm>
#include <map>
#include <utility>

#include "core/saved/Json.h"
#include "core/saved/LocalDataHelper.h"
#include "server/FishesManageServer.h"
#include "server/player/UserScoreHelper.h"

namespace {

constexpr const char* kKey = "__DATA_SIGN_DEBTS__";
constexpr int64_t kMost = UserScoreStatus::kMost;

std::map<std::string, Debts::Debt> debts;
std::vector<Debts::Debt> paid;
bool changed = false;  // since the list was written

}  // namespace

void Debts::owe(const std::string& what, int64_t gold, int32_t text) {
  UserScoreHelper* score = UserScoreHelper::share();  // created first: this settles what the last run left
  if (gold <= 0) {
    debts.erase(what);
  } else {
    debts[what] = {std::min(gold, kMost), text};
  }
  changed = true;
  score->save();
}

int64_t Debts::owed(const std::string& what) {
  auto debt = debts.find(what);
  return debt == debts.end() ? 0 : debt->second.gold;
}

int64_t Debts::pay(const std::string& what, bool notify) {
  return payPart(what, owed(what), notify);
}

int64_t Debts::payPart(const std::string& what, int64_t gold, bool notify) {
  gold = std::min(gold, owed(what));
  if (gold <= 0) return 0;
  Debt& debt = debts[what];
  debt.gold -= gold;
  if (debt.gold == 0) debts.erase(what);
  changed = true;
  // Saves the list together with the gold.
  FishSpace::FishesManageServer::share(true)->UpdateServerScore(gold, notify);
  return gold;
}

std::vector<Debts::Debt> Debts::takePaid() {
  return std::exchange(paid, {});
}

int64_t Debts::settle() {
  static bool settled = false;
  if (std::exchange(settled, true)) return 0;
  int64_t sum = 0;
  for (const Json::Value& entry : json::parse(LocalDataHelper::getObject(kKey))) {
    Debt debt{std::clamp<int64_t>(json::number(entry, "gold"), 0, kMost - sum),
              json::number32(entry, "text")};
    if (debt.gold == 0) continue;
    sum += debt.gold;
    paid.push_back(debt);
  }
  changed = !paid.empty();
  return sum;
}

void Debts::save() {
  if (!std::exchange(changed, false)) return;
  Json::Value list(Json::objectValue);
  for (const auto& [what, debt] : debts) {
    list[what]["gold"] = Json::Int64{debt.gold};
    list[what]["text"] = debt.text;
  }
  LocalDataHelper::setObject(kKey, debts.empty() ? "" : json::write(list));
}

#include "activities/cardboard/ActivityLineHelper.h"

#include <algorithm>
#include <numeric>

#include "activities/calendar/Events.h"
#include "activities/cardboard/ActivityLine.h"
#include "activities/cardboard/CardLines.h"
#include "engine/base/Random.h"
#include "rewards/prizes/Prizes.h"
#include "server/PanStatisticsHelper.h"
#include "server/Requests.h"
#include "server/Talk.h"
#include "store/purchase/Purchases.h"

namespace {

constexpr SeaPrizeInfo kPrizes[] = {{},
                                    {kLastGoldPrize, 200},
                                    {kLastGoldPrize, 500},
                                    {kLastGoldPrize, 1000},
                                    {kFreezePrize, 3},
                                    {kLockPrize, 3},
                                    {kCannonBanPrize, 3},
                                    {kRaffleTicketPrize, 20},
                                    {kRaffleTicketPrize, 10},
                                    {kLastGoldPrize, 2000}};

// The gold for a board with the faces of one group only, and for a line of three, four or five.
constexpr struct {
  int first;
  int last;
  int64_t gold;
} kBoards[] = {{9, 9, 10'000'000}, {7, 8, 5'000'000}, {4, 6, 2'000'000}, {1, 3, 1'000'000}};
constexpr int64_t kLineGold[] = {0, 0, 0, 10'000, 20'000, 50'000};

}  // namespace

ActivityLineHelper* ActivityLineHelper::share() {
  static auto* event = new ActivityLineHelper;
  event->look();
  event->Init();
  return event;
}

void ActivityLineHelper::registerFeature() {
  Events::add<ActivityLineHelper, ActivityLine>(event::kCardBoard);
  Requests::lobby().answer<LineCardRequest>(
      [](const LineCardRequest& request) { share()->turn(request.card); });
  Requests::lobby().answer<LinePrizeRequest>([](const LinePrizeRequest&) {
    constexpr int kFirstUse = 1689;
    int use = kFirstUse + share()->GetPrizeType();
    SeaPrizeInfo won = share()->takeLine();
    if (won.count == 0) return;
    share()->changed();
    Prizes::give({won});
    tell(LineAnswer{won});
    PanStatisticsHelper::share()->useFunction(use, static_cast<int>(won.count));
  });
}

ActivityLineHelper::ActivityLineHelper()
    : DatedEvent(event::kCardBoard, "Line",
                 {{"m_ActivityLineStatus", status_}, {"m_ActivityLineReasult", result_}}) {
  notice::Purchased.listen({this, &ActivityLineHelper::onPurchased});
}

void ActivityLineHelper::begin() {
  status_.fill(kToCome);
  result_.fill(0);
}

// Two cards open each day; those of yesterday that weren't turned are missed.
void ActivityLineHelper::Init() {
  if (!isOpen()) return;
  auto before = status_;
  for (int card = 0; card < kCards; ++card) {
    if (status_[card] == kTurned || status_[card] == kPrized) continue;
    int opens = card / 2;
    status_[card] = opens < day() ? kMissed : opens == day() ? kOpen : kToCome;
  }
  if (status_ != before) changed();
}

int ActivityLineHelper::RandActivityLineReasult() {
  constexpr int kBelow[] = {25, 37, 44, 64, 74, 79, 89, 94, 100};
  int drawn = engine::Random::below(100);
  int face = 0;
  while (drawn >= kBelow[face]) ++face;
  return face + 1;
}

void ActivityLineHelper::turn(int card) {
  if (card < 0 || card >= kCards || status_[card] != kOpen) return;
  status_[card] = kTurned;
  result_[card] = RandActivityLineReasult();
  changed();
  SeaPrizeInfo won = kPrizes[result_[card]];
  Prizes::give({won});
  tell(LineAnswer{won});
}

std::vector<int> ActivityLineHelper::line() const {
  CardFaces faces{};
  for (int card = 0; card < kCards; ++card) faces[card] = status_[card] == kTurned ? result_[card] : 0;
  bool isWhole = std::find(faces.begin(), faces.end(), 0) == faces.end();
  for (const auto& board : kBoards) {
    bool isBoard = isWhole && std::all_of(faces.begin(), faces.end(), [&](int face) {
                     return face >= board.first && face <= board.last;
                   });
    if (!isBoard) continue;
    std::vector<int> all(kCards);
    std::iota(all.begin(), all.end(), 0);
    return all;
  }
  return longestLine(faces);
}

int64_t ActivityLineHelper::GetPrizeScore() const {
  std::vector<int> cards = line();
  if (cards.size() < kCards) return kLineGold[cards.size()];
  for (const auto& board : kBoards) {
    if (result_[0] >= board.first && result_[0] <= board.last) return board.gold;
  }
  return 0;
}

int ActivityLineHelper::GetPrizeType() const {
  size_t cards = line().size();
  if (cards < kCards) return 10 - static_cast<int>(cards);
  int type = 1;
  while (type < std::ssize(kBoards) && result_[0] < kBoards[type - 1].first) ++type;
  return type;
}

SeaPrizeInfo ActivityLineHelper::takeLine() {
  SeaPrizeInfo won = {kLastGoldPrize - 1, GetPrizeScore()};
  for (int card : line()) status_[card] = kPrized;
  return won;
}

bool ActivityLineHelper::IsGetActiveTaskPrize() {
  return std::count(status_.begin(), status_.end(), kOpen) > 0 || !line().empty();
}

SeaPrizes ActivityLineHelper::takeRest() {
  SeaPrizes rest;
  for (SeaPrizeInfo won = takeLine(); won.count > 0; won = takeLine()) rest.push_back(won);
  return rest;
}

// A card that was bought has a face for the lines, but no prize of its own.
void ActivityLineHelper::onPurchased(const Purchase& purchase) {
  bool lights = purchase.payId == PayId::CardLit;
  if (!lights && purchase.payId != PayId::CardsFresh) return;
  share();
  if (!lights || result_[bought_] == 0) result_[bought_] = RandActivityLineReasult();
  status_[bought_] = kTurned;
  changed();
}

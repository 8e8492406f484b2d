// What the tasks of the new players' chain give.
#include "progression/newplayer/NewPlayTask.h"
#include "progression/newplayer/NewPlayTaskHelper.h"
#include "rewards/prizes/Prizes.h"
#include "server/Requests.h"
#include "ui/DialogWords.h"

namespace {

// Gold and tickets have numbers of their own in the chain; all other prizes have those of SeaPrizeType.
SeaPrizeInfo chainPrize(int type, int count) {
  constexpr int kGold = 3;
  constexpr int kRaffleTickets = 26;
  constexpr int kSeaLottery = 27;
  if (type == kGold) return {kGoldPrize, count};
  if (type == kRaffleTickets) return {kRaffleTicketPrize, count};
  if (type == kSeaLottery) return {kSeaLotteryPrize, count};
  return {type, count};
}

}  // namespace

SeaPrizeInfo NewPlayTaskInfo::prize() const {
  return chainPrize(PrizeType, PrizeCount);
}

void NewPlayTaskHelper::registerFeature() {
  Requests::lobby().answer<ChainTaskPrizeRequest>(
      [](const ChainTaskPrizeRequest& request) { Prizes::give({chainPrize(request.type, request.count)}); });
  DialogWords::open<NewPlayTask>("NewPlayTask");
}

// What the game server gives for watching an advert.
#include "progression/freegold/adverts/ADFishPopDialog.h"
#include "progression/freegold/adverts/AdvertisingHelper.h"
#include "rewards/prizes/Prizes.h"
#include "server/Requests.h"
#include "server/Talk.h"
#include "ui/DialogWords.h"

void AdvertisingHelper::registerFeature() {
  Requests::lobby().answer<AdvertPrizeRequest>([](const AdvertPrizeRequest& prize) {
    constexpr int kGold = 3;
    Prizes::give({{prize.type == kGold ? kGoldPrize : prize.type, prize.count}});
  });
  Requests::lobby().answer<SmallGiftRequest>([] {
    constexpr int kGold = 200;
    Prizes::give({{kGoldPrize, kGold}});
    tell(SmallGiftAnswer{kGold});
  });
  DialogWords::open<ADFishPopDialog>("ADFishPopDialog");
}

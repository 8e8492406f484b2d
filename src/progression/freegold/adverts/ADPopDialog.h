#pragma once

#include <functional>
#include <string>

#include "progression/freegold/adverts/AdvertisingHelper.h"
#include "rewards/prizes/SeaPrizeInfo.h"
#include "server/Talk.h"
#include "ui/Dialog.h"

// What the player watches an advert for. The phone gets this number.
enum Advert : int {
  kFishAdvert = 1,
  kSignInAdvert = 2,
  kMedalChestAdvert = 3,
  kReliefAdvert = 4,
  kTimedBagAdvert = 5,
};

// What the phone says after an advert.
namespace AdvertAnswer {
constexpr const char* kWatched = "1";
constexpr const char* kNone = "2";  // there was no advert
// The message for a player who gets nothing, because there was no advert or he didn't watch it.
std::string textOf(const std::string& answer);
}  // namespace AdvertAnswer

// A prize that can be taken as it is, or doubled by watching an advert. The request that pays goes out when
// the player has chosen; closing the dialog takes nothing. Daily prizes change at midnight, so their dialog
// closes then; an advert that is running at that moment doubles the new day's prize.
class ADPopDialog : public Dialog {
 public:
  static ADPopDialog* create() { return engine::make<ADPopDialog>(); }
  ADPopDialog();

  // Offers one or two prizes; the requests `once` and `twice` pay them. Where there are no adverts, this
  // sends `once` immediately and returns null.
  template <class Request>
  static ADPopDialog* offer(const SeaPrizes& prizes, const Request& once, const Request& twice,
                            Advert advert) {
    if (AdvertisingHelper::isOn()) {
      ADPopDialog* dialog = create();
      dialog->setPrizeInfo(prizes, once, twice, advert);
      return dialog;
    }
    ask(once);
    return nullptr;
  }

  template <class Request>
  void setPrizeInfo(const SeaPrizes& prizes, const Request& once, const Request& twice, Advert advert) {
    prizes_ = prizes;
    takeOnce_ = [once] { ask(once); };
    takeTwice_ = [twice] { ask(twice); };
    advert_ = advert;
  }

  void leave() override;

 private:
  void fill() override;
  void take();
  void watch();
  void closeAtMidnight(float);
  void jniCallback(int command, const std::string& answer);

  SeaPrizes prizes_;
  std::function<void()> takeOnce_;
  std::function<void()> takeTwice_;
  Advert advert_ = kSignInAdvert;
  int64_t opened_ = 0;  // network time
  bool isWatching_ = false;
};

#pragma once

#include <functional>
#include <string>

#include "progression/freegold/adverts/AdvertisingHelper.h"
#include "rewards/prizes/SeaPrizeInfo.h"
#include "server/Talk.h"
#include "ui/Dialog.h"

// For what the player watches an advert; the phone is told.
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
constexpr const char* kNone = "2";  // there was none
// For the player, when it wasn't watched.
std::string textOf(const std::string& answer);
}  // namespace AdvertAnswer

// A prize that can be taken as it is, or doubled for watching an advert. It stands between a dialog and the
// request that pays: whoever closes it has taken nothing. Each day has prizes of its own, so the question for
// one closes at midnight; a film that runs just then doubles the new day's.
class ADPopDialog : public Dialog {
 public:
  static ADPopDialog* create() { return engine::make<ADPopDialog>(); }
  ADPopDialog();

  // For one prize or two, and the requests that pay them once and twice. Where there are no adverts the prize
  // is taken at once, and the answer is null.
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

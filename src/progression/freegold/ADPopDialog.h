#pragma once

#include <cstdint>
#include <string>

#include "server/CLobbyDataSink.h"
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
// request that pays: whoever closes it has taken nothing.
class ADPopDialog : public Dialog, public CLobbyDataSink {
 public:
  static ADPopDialog* create() { return engine::make<ADPopDialog>(); }
  ADPopDialog();

  // The request that pays the prize, with its record.
  void setPrizeInfo(uint16_t request, const void* record, uint16_t size, int advert);

  void leave() override;

 private:
  enum Mode { kPlain = 1, kDoubled = 2 };

  void fill() override { updatePrizeInfo(); }
  void updatePrizeInfo();
  void showPrize(int cell, const char* picture, int count);
  void take();
  void watch();
  void jniCallback(int command, const std::string& answer);
  void sendGetPrize(Mode mode);

  // The held record's number at that place; 0 when it is shorter.
  int32_t held(size_t place) const;

  uint16_t request_ = 0;
  std::string record_;
  int advert_ = 0;
};

#include "activities/luckywheel/ActivityZhuanPan.h"

#include "activities/luckywheel/ActivityZhuanPanHelper.h"
#include "core/texts/FileString.h"
#include "engine/base/Text.h"
#include "progression/vip/CannonWardrobe.h"
#include "rewards/prizes/GetSeaPrizeLayer.h"
#include "server/Talk.h"
#include "server/player/UserScoreHelper.h"
#include "ui/PopDialog.h"
#include "ui/numbers/GameScoreProxy.h"

namespace {

constexpr int kInAndOutText = 2611;
constexpr int kMissingText = 2612;
constexpr int kNoSpinText = 553;
constexpr int kSpinsText = 2613;

using Wheel = ActivityZhuanPanHelper;

}  // namespace

ActivityZhuanPan::ActivityZhuanPan() : WheelPage("ActivityZhuanPan.json") {
  on("Btn_ZhuanPanStart", &ActivityZhuanPan::start);
  hear(&ActivityZhuanPan::turned);
  notice::ClickGetPrize.listen({this, &ActivityZhuanPan::taken});
}

std::string ActivityZhuanPan::GetScoreString(int64_t gold) {
  if (gold <= 999) return std::to_string(gold);
  bool isLast = Wheel::share()->GetRemainTimes() == 1;
  return engine::format(isLast ? "%.0fK" : "%.1fK", static_cast<double>(gold) / 1000);
}

// The wheel keeps the fields of the last spin until its prize has been taken.
void ActivityZhuanPan::update() {
  if (hasSpun_) return;
  Wheel* wheel = Wheel::share();
  int64_t price = wheel->GetZhuanPanNeedScore();
  int made = Wheel::kSpins - wheel->GetRemainTimes();
  for (int slot = 0; slot < kSlots; ++slot)
    write(get("Label_{}", slot), price == 0 ? "" : GetScoreString(wheel->GetZhuanPanReward(slot)));
  write(get("Label_Str_0"), price == 0
                                ? FileString::getStringByID(kNoSpinText)
                                : FileString::getStringByID(
                                      kInAndOutText, {grouped(price), grouped(wheel->GetZhuanPanReward(0))}));
  write(get("Label_RemainTimes"), FileString::getStringByID(kSpinsText, {made, Wheel::kSpins}));
  showUsable(get("Btn_ZhuanPanStart"), price > 0);
  get("Img_Cannon")->setVisible(!CannonWardrobe::share()->GetIsHaveNewGun(Wheel::kCannon));
}

void ActivityZhuanPan::start() {
  ask(LuckyWheelRequest{});
}

void ActivityZhuanPan::turned(const LuckyWheelAnswer& answer) {
  if (answer.status == LuckyWheelAnswer::kNoSpinLeft) return PopDialog::say(kNoSpinText);
  if (answer.status == LuckyWheelAnswer::kTooPoor) {
    int64_t missing = Wheel::share()->GetZhuanPanNeedScore() - ownGold();
    return PopDialog::say(kMissingText, {grouped(missing)});
  }
  // The price goes at once, the prize comes when the wheel stands.
  GameScoreProxy::share()->updateScore(GameScoreProxy::ownScore(), ownGold() - answer.won[0].count);
  hasSpun_ = true;
  spin(answer.slot, answer.won);
}

void ActivityZhuanPan::taken() {
  hasSpun_ = false;
  update();
}

#include "rewards/goldfinger/GoldFingerZhuanPan.h"

#include "core/CGlobalUnits.h"
#include "rewards/goldfinger/GoldFingerHelper.h"
#include "rewards/prizes/GetSeaPrizeLayer.h"
#include "server/Notices.h"
#include "server/Talk.h"
#include "ui/OpenOver.h"
#include "ui/effects/Wheel.h"

using namespace engine;

GoldFingerZhuanPan::GoldFingerZhuanPan() : Dialog("GoldFingerZhuanPan.json") {
  on("Btn_Start", &GoldFingerZhuanPan::play);
  closeBy("Btn_Close", &GoldFingerZhuanPan::refuse);
  hear(&GoldFingerZhuanPan::drawn);
}

void GoldFingerZhuanPan::fill() {
  UpdateZhuanPanInfo(true);
}

void GoldFingerZhuanPan::UpdateZhuanPanInfo(bool touchable) {
  showUsable(get("Btn_Start"), touchable);
  showButton(get("Btn_Close"), touchable);
}

// A player who refuses the wheel has to earn it anew.
void GoldFingerZhuanPan::refuse() {
  GoldFingerHelper::share()->InitShootTimes();
  destroy();
}

void GoldFingerZhuanPan::play() {
  ask(GoldFingerRequest{});
}

void GoldFingerZhuanPan::drawn(const GoldFingerAnswer& answer) {
  won_ = answer.prizes();
  ZhuanPanStart(answer.result);
}

void GoldFingerZhuanPan::ZhuanPanStart(int sector) {
  constexpr int kSectors = 6;
  UpdateZhuanPanInfo(false);
  spinWheel(get("Img_Pan"), sector, kSectors, {this, &GoldFingerZhuanPan::ZhuanPanOver});
}

void GoldFingerZhuanPan::ZhuanPanOver() {
  GetSeaPrizeLayer* won = GetSeaPrizeLayer::create();
  won->SetSeaPrizeInfo(won_);
  won->SetGoldFingerZhuanPan(this);
  openOver(this, won);
  notice::UpdateServerScore.post(g_GlobalUnits.chair);
}

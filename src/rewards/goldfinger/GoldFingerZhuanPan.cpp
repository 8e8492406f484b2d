#include "rewards/goldfinger/GoldFingerZhuanPan.h"

#include "core/CGlobalUnits.h"
#include "core/Notices.h"
#include "engine/action/Action.h"
#include "rewards/goldfinger/GoldFingerHelper.h"
#include "rewards/prizes/GetSeaPrizeLayer.h"
#include "server/Notices.h"
#include "ui/OpenOver.h"
#include "ui/SocketSink.h"

using namespace engine;

namespace {

SeaPrizeInfo prizeOf(GoldFinger result, int gold) {
  switch (result) {
    case GoldFinger::kDoubleGold:
      return {kGoldFinger, gold};
    case GoldFinger::kFireSkill:
      return {kFireSkillPrize, 1};
    case GoldFinger::kSkillPackages:
      return {17, 5};
    case GoldFinger::kRaffleTickets:
      return {22, 20};
    case GoldFinger::kGold:
      return {7, 10000};
    case GoldFinger::kCannonBans:
      return {2, 3};
  }
  return {};
}

}  // namespace

GoldFingerZhuanPan::GoldFingerZhuanPan() : Dialog("GoldFingerZhuanPan.json") {
  on("Btn_Start", &GoldFingerZhuanPan::play);
}

void GoldFingerZhuanPan::fill() {
  notice::AutoFire.post(true);
  UpdateZhuanPanInfo(true);
}

void GoldFingerZhuanPan::leave() {
  notice::AutoFire.post(false);
  Dialog::leave();
}

void GoldFingerZhuanPan::UpdateZhuanPanInfo(bool touchable) {
  get("Btn_Start")->setTouchable(touchable);
  get("Btn_Start")->setBright(touchable);
  get("Btn_Close")->setTouchable(touchable);
  get("Btn_Close")->setVisible(touchable);
}

void GoldFingerZhuanPan::play() {
  sendLobbyData(kGoldFingerRequest);
}

int GoldFingerZhuanPan::onLobbyDataEvent(uint16_t id, const void* data, uint16_t size) {
  if (id != kGoldFingerAnswer || size != sizeof(GoldFingerAnswer)) return 0;
  const auto& answer = *static_cast<const GoldFingerAnswer*>(data);
  result_ = answer.result;
  gold_ = static_cast<int>(answer.gold);
  ZhuanPanStart(answer.result);
  return 1;
}

// Six turns at full speed, then on to the sector's middle.
void GoldFingerZhuanPan::ZhuanPanStart(int sector) {
  constexpr int kSector = 60;  // degrees
  UpdateZhuanPanInfo(false);
  float rest = static_cast<float>(offset_ + 390 - kSector * sector);
  get("Img_Pan")->run(sequence({rotateBy(3, 2160), easeExponentialOut(rotateBy(2, rest)),
                                call({this, &GoldFingerZhuanPan::ZhuanPanOver})}));
  offset_ = kSector * sector - kSector / 2;
}

void GoldFingerZhuanPan::ZhuanPanOver() {
  if (SocketSink::g_pSocketSink) SocketSink::g_pSocketSink->UpdateFreeFlag();
  GetSeaPrizeLayer* won = GetSeaPrizeLayer::create();
  won->SetSeaPrizeInfo({prizeOf(static_cast<GoldFinger>(result_), gold_)});
  won->SetGoldFingerZhuanPan(this);
  openOver(this, won);
  notice::UpdateServerScore.post(g_GlobalUnits.chair);
}

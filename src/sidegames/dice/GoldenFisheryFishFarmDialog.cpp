#include "sidegames/dice/GoldenFisheryFishFarmDialog.h"

#include "core/texts/Texts.h"
#include "engine/base/Text.h"
#include "sidegames/dice/GoldenFisheryHelper.h"
#include "ui/PopDialog.h"
#include "ui/numbers/GameScoreProxy.h"

using namespace engine;

namespace {

GoldenFisheryHelper* farm() {
  return GoldenFisheryHelper::share();
}

}  // namespace

GoldenFisheryFishFarmDialog::GoldenFisheryFishFarmDialog() : Dialog("GoldenFisheryFishFarmDialog.json") {
  on("Btn_Get", &GoldenFisheryFishFarmDialog::collect);
  on("Btn_GetAll", &GoldenFisheryFishFarmDialog::collectAll);
  on("Btn_Free", &GoldenFisheryFishFarmDialog::release);
  notice::GoldenFisheryNewDay.listen({this, &GoldenFisheryFishFarmDialog::updateFishInfo});
}

void GoldenFisheryFishFarmDialog::updateFishInfo() {
  if (farm()->getFishCount() == 0) return destroy();
  setRows("Row", farm()->getFishCount(), &GoldenFisheryFishFarmDialog::fillRow);
}

void GoldenFisheryFishFarmDialog::fillRow(Widget* row, int number) {
  constexpr float kBox = 80;
  const GoldenFisheryFishInfo& fish = farm()->getGoldenFisheryFishInfo()[number];
  showPicture(row->get("Img_Icon"), farm()->getIconNameById(fish.iFishID, false), kBox);
  write(row->get("Label_Time"), format("%d/%d", fish.iGetTime, GoldenFisheryHelper::kFishPays));
  write(row->get("AtlasLabel_Score"), farm()->payOf(fish));
  showUsable(row->get("Btn_Get"), !fish.bIsGet);
}

void GoldenFisheryFishFarmDialog::collect(int number) {
  showGold(farm()->getFishPrize(number));
}

void GoldenFisheryFishFarmDialog::collectAll() {
  int gold = farm()->getAllFishPrize();
  if (gold == 0) return PopDialog::say(text::kNothingToday);
  Touches::endQuickTaps();  // a second tap would find nothing
  showGold(gold);
}

void GoldenFisheryFishFarmDialog::release(int number) {
  farm()->freeFish(number);
  updateFishInfo();
}

void GoldenFisheryFishFarmDialog::showGold(int gold) {
  if (gold > 0) GameScoreProxy::share()->flyScore(GameScoreProxy::ownScore(), gold, true);
  updateFishInfo();
}

#include "sidegames/drill/DrillResultDialog.h"

#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "engine/action/Action.h"
#include "engine/animation/Armature.h"
#include "rewards/prizes/PrizeNumbers.h"
#include "server/Talk.h"
#include "server/player/UserScoreHelper.h"
#include "ui/numbers/GameScoreProxy.h"

using namespace engine;

namespace {

constexpr int kFanfare = 526;
constexpr int kDoubledText = 2303;
constexpr float kFromFind = 135;  // from one find to the next

}  // namespace

DrillResultDialog::DrillResultDialog() : Dialog("DrillResultDialog.json") {
  closeBy("Btn_Get", &DrillResultDialog::take);
  hear(&DrillResultDialog::taken);
}

void DrillResultDialog::fill() {
  setRows("Reward", DrillHelper::share()->getAllReward().size(), &DrillResultDialog::showReward);
  SoundHelper::sharedEngine()->playEffect(kFanfare);
}

void DrillResultDialog::showReward(Widget* place, int number) {
  const std::vector<DrillRewardInfo>& found = DrillHelper::share()->getAllReward();
  const DrillRewardInfo& reward = found[number];
  place->setPosition(place->position() + Vec2{kFromFind * (number - (found.size() - 1) / 2.0f), 0});

  bool isDoubling = reward.type == kDoublingReward;
  int kind = prizeOf(PrizeNumbers::kDrill, reward.type);
  Widget* picture = place->get("Img_Reward");
  showPicture(picture, SeaPrizeLook::of(kind).picture);
  write(place->get("Label_Name"),
        isDoubling ? FileString::getStringByID(kDoubledText) : SeaPrizeLook::nameOf(kind));
  write(place->get("Num_Reward"), isDoubling ? ownGold() : reward.value);

  // The finds pop up one after the other, and then pulse.
  float wait = 0.3f + 0.2f * static_cast<float>(number);
  picture->setScale(0);
  picture->run(sequence({delay(wait), easeBackOut(scaleTo(0.5f, 1)),
                         repeat(sequence({scaleTo(0.4f, 1.05f), scaleTo(0.4f, 0.95f)}), 1000)}));
  for (const char* text : {"Label_Name", "Num_Reward"}) {
    place->get(text)->setVisible(false);
    place->get(text)->run(sequence({delay(wait + 0.3f), show()}));
  }
  if (Armature* glow = place->find<Armature>()) {
    glow->setVisible(false);
    glow->run(sequence({delay(wait), show()}));
  }
}

void DrillResultDialog::take() {
  get("Btn_Get")->setTouchable(false);
  ask(DrillPrizeRequest{});
}

void DrillResultDialog::taken(const DrillPrizeAnswer& answer) {
  GameScoreProxy::share()->flyScore(GameScoreProxy::ownScore(), goldIn(answer.prizes), false,
                                    {this, &DrillResultDialog::ScoreFlyOver});
}

void DrillResultDialog::ScoreFlyOver() {
  destroy();
  notice::ResetInterface.post();
}

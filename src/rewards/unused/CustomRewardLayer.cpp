#include "rewards/unused/CustomRewardLayer.h"

#include "engine/action/Action.h"
#include "ui/numbers/GameScoreProxy.h"

using namespace engine;

void CustomRewardLayer::SetReward(int gold) {
  gold_ = gold;
  if (root()) write(get("Label_11"), gold_);
}

void CustomRewardLayer::fill() {
  write(get("Label_11"), gold_);
  get("Image_5")->run(forever(rotateBy(1, 60)));
}

void CustomRewardLayer::take() {
  get("Btn_GetReward")->setTouchable(false);
  GameScoreProxy::share()->flyScore(GameScoreProxy::ownScore(), gold_, true,
                                    {this, &CustomRewardLayer::ScoreFlyOver});
}

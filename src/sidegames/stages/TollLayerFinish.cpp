#include "sidegames/stages/TollLayerFinish.h"

#include "progression/tasks/ThroughTaskHelper.h"
#include "ui/SocketSink.h"
#include "ui/numbers/GameScoreProxy.h"

void TollLayerFinish::fill() {
  const ThroughTaskInfo* task = ThroughTaskHelper::share()->getThroughTaskInfo(stage_);
  write(get("Num_Reward"), task ? task->Reward : 0);
}

// The server has paid already.
void TollLayerFinish::take() {
  get("Btn_TollPrize")->setTouchable(false);
  const ThroughTaskInfo* task = ThroughTaskHelper::share()->getThroughTaskInfo(stage_);
  GameScoreProxy::share()->flyScore(GameScoreProxy::ownScore(), task ? task->Reward : 0, true,
                                    {this, &TollLayerFinish::GetPrize});
}

void TollLayerFinish::GetPrize() {
  if (SocketSink::g_pSocketSink) SocketSink::g_pSocketSink->ExitToll();
  destroy();  // even if the room doesn't let the player go yet
}

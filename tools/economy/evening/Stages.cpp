#include "Pastime.h"
#include "progression/tasks/ThroughTaskHelper.h"

namespace {

// Before he goes to his room he fishes in the newest sea that the dice board has opened. What the shots there
// bring is counted with all others.
class Stages : public Pastime {
 public:
  using Pastime::Pastime;

  void inLobby() override {
    if (!isNewDay()) return;
    ThroughTaskHelper* stages = ThroughTaskHelper::share();
    stages->closeOldStages();
    for (int stage = ThroughTaskHelper::kStages; stage >= ThroughTaskHelper::kFirstOfMap; --stage) {
      if (!stages->IsTollOpen(stage) || stages->IsTollFinish(stage)) continue;
      life_.visitStage(stage);
      if (stages->IsTollFinish(stage)) add(stages->getThroughTaskInfo(stage)->Reward);
      return;
    }
  }
};

}  // namespace

Pastime* fishInStages(Life& life, double& earned) {
  return new Stages(life, earned);
}

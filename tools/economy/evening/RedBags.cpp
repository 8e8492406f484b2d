#include "Pastime.h"
#include "progression/bag/SkillPropHelper.h"
#include "rewards/redbag/RedBag.h"
#include "server/Talk.h"
#include "server/sea/FishTask.h"

namespace {

// Of the things in a red bag only the submarines bring gold.
class RedBags : public Pastime {
 public:
  using Pastime::Pastime;

  void atTable() override {
    SkillPropHelper* things = SkillPropHelper::share();
    for (int bags = life_.table().newlyCaught(FishSpace::FishTask::kBag); bags > 0; --bags)
      ask(RedBagRequest{});
    for (PropType boat = prop::kFirstSubmarine; boat <= prop::kLastSubmarine; ++boat) {
      if (things->UseProp(boat)) earn([&] { life_.table().sendSubmarine(boat - prop::kFirstSubmarine); });
    }
  }
};

}  // namespace

Pastime* openRedBags(Life& life, double& earned) {
  return new RedBags(life, earned);
}

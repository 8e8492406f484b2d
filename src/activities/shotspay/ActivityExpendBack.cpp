#include "activities/shotspay/ActivityExpendBack.h"

#include "server/Talk.h"

namespace {
constexpr int kHowText = 2604;
}

ActivityExpendBack::ActivityExpendBack() : LadderPage(ActivityExpendBackHelper::share(), kHowText) {
  hear(&ActivityExpendBack::given);
}

void ActivityExpendBack::take(int step) {
  ask(ExpendBackRequest{step});
}

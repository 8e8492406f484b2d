#include "store/ReissueOrderHelper.h"

ReissueOrderHelper* ReissueOrderHelper::share() {
  static auto* helper = new ReissueOrderHelper;
  return helper;
}

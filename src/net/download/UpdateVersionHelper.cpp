#include "net/download/UpdateVersionHelper.h"

UpdateVersionHelper* UpdateVersionHelper::share() {
  static auto* helper = new UpdateVersionHelper;
  return helper;
}

#include "server/Features.h"

namespace {

Features* features = nullptr;

}  // namespace

Features& Features::share() {
  static Features none;
  return features ? *features : none;
}

void Features::set(Features* player) {
  features = player;
}

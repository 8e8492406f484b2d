#include "shell/ShellAdvert.h"

#include "app/bridge/ShellCommands.h"
#include "engine/animation/Timelines.h"
#include "engine/base/Scheduler.h"
#include "engine/shell/Shell.h"

namespace {
constexpr const char* kLayout = "Advert.json";
constexpr int kAboveWaiting = 20000;          // z
constexpr int kAboveWaitingPriority = -1200;  // of touches
constexpr const char* kWatched = "1";
constexpr const char* kClosedEarly = "0";
}  // namespace

ShellAdvert::ShellAdvert() : Dialog(kLayout) {
  setInitalZOlder(kAboveWaiting);
  group()->setTouchPriority(kAboveWaitingPriority);
}

void ShellAdvert::fill() {
  write(get("Label_Seconds"), seconds_);
  engine::Scheduler::every({this, &ShellAdvert::count}, 1);
  engine::Timelines::play(kLayout, "play");
}

void ShellAdvert::count(float) {
  write(get("Label_Seconds"), --seconds_);
  if (seconds_ == 0) destroy();
}

void ShellAdvert::destroy() {
  if (!isClosing()) engine::Shell::callBack(ShellCommand::Advert, seconds_ == 0 ? kWatched : kClosedEarly);
  Dialog::destroy();
}

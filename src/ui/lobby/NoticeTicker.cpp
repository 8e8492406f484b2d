#include "ui/lobby/NoticeTicker.h"

#include <cstdlib>

#include "core/config/ReadIniHelper.h"
#include "core/texts/FileString.h"
#include "engine/action/Action.h"
#include "engine/base/Random.h"
#include "engine/base/Scheduler.h"
#include "ui/Widgets.h"

using namespace engine;

namespace {

constexpr int kMostTips = 64;
constexpr Vec2 kStart = {340, 16};  // of the text in its window: beyond the right edge
constexpr float kWayOut = 360;      // how far a text moves until it is gone, plus its own width
constexpr float kSecondsToPoint = 0.01f;
constexpr float kFirstDelay = 1;  // s
constexpr float kPause = 1.2f;
constexpr float kFade = 0.3f;  // the bar is hidden between two tips

}  // namespace

std::vector<std::string> readTips() {
  std::vector<std::string> tips;
  ReadIniHelper file;
  if (!file.ReadFileData("Tips.conf")) return tips;
  for (int i = 1; i <= kMostTips; ++i) {
    std::string tip = file.GetValueStr(std::to_string(i), "TIPS");
    if (tip.empty()) break;
    tips.push_back(FileString::translated(tip));
  }
  return tips;
}

NoticeTicker::NoticeTicker(Widget* frame)
    : frame_(frame), label_(frame->get("Label_Notice")), tips_(readTips()) {
  frame_->setOpacity(0);
  Scheduler::once({this, &NoticeTicker::Notice}, kFirstDelay);
}

void NoticeTicker::stop() {
  Scheduler::stopAll(this);
  label_->stopAllActions();
  frame_->stopAllActions();
}

void NoticeTicker::Notice(float) {
  label_->setPosition(kStart);
  if (tips_.empty()) return;
  write(label_, tips_[Random::below(tips_.size())]);
  frame_->run(fadeTo(kFade, 255));
  float width = label_->size().width;
  label_->run(sequence({moveTo((width + kWayOut) * kSecondsToPoint, {-width - 10, kStart.y}),
                        call({this, &NoticeTicker::NoticeMoveFinish})}));
}

void NoticeTicker::NoticeMoveFinish() {
  frame_->run(fadeTo(kFade, 0));
  Scheduler::once({this, &NoticeTicker::Notice}, kPause);
}

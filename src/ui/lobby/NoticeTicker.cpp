#include "ui/lobby/NoticeTicker.h"

#include <cstdlib>

#include "core/config/ReadIniHelper.h"
#include "core/texts/GbkToUtf8.h"
#include "engine/action/Action.h"
#include "engine/base/Random.h"
#include "engine/base/Scheduler.h"
#include "ui/Widgets.h"

using namespace engine;

namespace {

constexpr int kMostTips = 64;
constexpr Vec2 kStart = {340, 16};  // in its window, behind the right edge
constexpr float kWayOut = 360;      // from there to where even a text without length is gone
constexpr float kSecondsToPoint = 0.01f;
constexpr float kFirstDelay = 1;  // s
constexpr float kPause = 0.2f;

}  // namespace

std::vector<std::string> readTips() {
  std::vector<std::string> tips;
  ReadIniHelper file;
  if (!file.ReadFileData("Tips.conf")) return tips;
  for (int i = 1; i <= kMostTips; ++i) {
    std::string tip = file.GetValueStr(std::to_string(i), "TIPS");
    if (tip.empty()) break;
    tips.push_back(GbkToUtf8::ConvertGBKToUtf8(tip));
  }
  return tips;
}

NoticeTicker::NoticeTicker(Widget* frame) : label_(frame->get("Label_Notice")), tips_(readTips()) {
  Scheduler::once({this, &NoticeTicker::Notice}, kFirstDelay);
}

void NoticeTicker::stop() {
  Scheduler::stopAll(this);
  label_->stopAllActions();
}

void NoticeTicker::Notice(float) {
  label_->setPosition(kStart);
  if (tips_.empty()) return;
  write(label_, tips_[Random::below(tips_.size())]);
  float width = label_->size().width;
  label_->run(sequence({moveTo((width + kWayOut) * kSecondsToPoint, {-width - 10, kStart.y}),
                        call({this, &NoticeTicker::NoticeMoveFinish})}));
}

void NoticeTicker::NoticeMoveFinish() {
  Scheduler::once({this, &NoticeTicker::Notice}, kPause);
}

#include "activities/seasons/SeasonScene.h"

#include "activities/seasons/ActivityNewActivityHelper.h"
#include "engine/action/Action.h"
#include "engine/animation/Timelines.h"
#include "engine/ui/Layouts.h"
#include "ui/Widgets.h"

using namespace engine;

void SeasonScene::open(Widget* window, int activity) {
  layout_ = numbered("Season{}.json", activity);
  place_ = Layouts::load(layout_);
  if (!place_) place_ = Widget::create();  // the log has the reason
  window->add(place_);
  Timelines::play(layout_, "live");
}

Widget* SeasonScene::part(const char* name, int level) const {
  return place_->findBelow(numbered(name, level));
}

void SeasonScene::show(int level) {
  level_ = level;
  for (int i = 0; i < ActivityNewActivityHelper::kLevels; ++i) {
    if (Widget* now = part("At_{}", i)) now->setVisible(i == level);
    if (Widget* lasting = part("From_{}", i)) lasting->setVisible(i <= level);
  }
}

Vec2 SeasonScene::target() const {
  Widget* grown = part("At_{}", level_);
  return grown ? grown->position() : Vec2{};
}

void SeasonScene::strike() {
  Timelines::play(layout_, "use");
  if (Widget* grown = part("At_{}", level_))
    grown->run(sequence({scaleTo(0.07f, 1.06f, 0.93f), easeBackOut(scaleTo(0.3f, 1))}));
  Armature* effect = place_->find<Armature>();
  if (!effect) return;
  effect->setPosition(target());
  effect->setVisible(true);
  effect->play(effect->movement());
}

void SeasonScene::grow(int level) {
  constexpr float kTime = 0.6f;  // s
  Vec2 before = target();
  show(level);
  Vec2 now = target();
  Widget* grown = part("At_{}", level);
  if (grown && now != before) {  // something that moves on with each level, such as a boat
    grown->setPosition(before);
    grown->run(easeBackOut(moveTo(kTime, now)));
    grown = nullptr;
  }
  for (Widget* risen : {grown, part("From_{}", level)}) {
    if (!risen) continue;
    Vec2 scale = {risen->scaleX(), risen->scaleY()};
    risen->setScale(0.4f * scale.x, 0.4f * scale.y);
    risen->run(easeBackOut(scaleTo(kTime, scale.x, scale.y)));
  }
}

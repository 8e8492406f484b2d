#include "room/boss/FiredSigns.h"

#include "engine/action/Action.h"
#include "engine/ui/TextLabel.h"
#include "room/boss/SkillColumn.h"

using namespace engine;

namespace {

constexpr size_t kShown = 4;
constexpr Vec2 kTop = {40, 225};
constexpr Vec2 kBelow = {40, -80};  // new ones come from there
constexpr float kApart = 64;
constexpr Color kCount = {255, 228, 90};
constexpr Color kInk = {10, 33, 69};

}  // namespace

void FiredSigns::add(const BossGameShootInfo& match) {
  constexpr float kTime = 0.56f;
  constexpr float kLater = 0.06f;
  ImageView* entry = ImageView::create(SkillColumn::pictureOf(match.skill));
  entry->setPosition(kBelow);
  TextLabel* count = TextLabel::create("x" + std::to_string(match.count), 24);
  count->setColor(kCount);
  count->setOutline(kInk);
  count->setAnchor({0, 0.5f});
  count->setPosition({32, 0});
  entry->add(count);
  well_->add(entry);
  entries_.push_back(entry);
  bool isFull = entries_.size() > kShown;
  float aim = kTop.y + (isFull ? kApart : 0);
  for (size_t i = 0; i < entries_.size(); ++i) {
    float later = kLater * static_cast<float>(i);
    Vec2 place = {kTop.x, aim - kApart * static_cast<float>(i)};
    entries_[i]->run(sequence({delay(later), easeBackIn(moveTo(kTime - later, place))}));
  }
  if (!isFull) return;
  entries_.front()->run(sequence({delay(kTime), removeSelf()}));
  entries_.pop_front();
}

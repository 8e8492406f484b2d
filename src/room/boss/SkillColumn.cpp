#include "room/boss/SkillColumn.h"

#include <algorithm>

#include "engine/action/Action.h"
#include "ui/Widgets.h"

using namespace engine;

namespace {

constexpr float kMiddle = 41;
constexpr float kLowest = 37;
constexpr float kApart = 64;
constexpr float kWaiting = kLowest + kApart * (BossPlan::kColumn + 0.5f);  // above the well

}  // namespace

std::string SkillColumn::pictureOf(int skill) {
  constexpr int kFirstPicture = 30;
  return numbered("Img_BossUIGameLayer_{}.png", kFirstPicture + skill);
}

void SkillColumn::deal(const std::vector<int>& signs) {
  for (const auto& sign : signs_) sign->removeFromParent();
  signs_.clear();
  for (int skill : signs) {
    ImageView* sign = ImageView::create(pictureOf(skill));
    sign->setPosition({kMiddle, kWaiting});
    well_->add(sign);
    signs_.push_back(sign);
  }
  fall();
}

// Each sign starts a little later than the one below it, and falls faster, so that all land together.
void SkillColumn::fall() {
  constexpr float kLater = 0.06f;
  size_t shown = std::min<size_t>(signs_.size(), BossPlan::kColumn);
  for (size_t i = 0; i < shown; ++i) {
    Vec2 place = {kMiddle, kLowest + kApart * static_cast<float>(i)};
    float later = kLater * static_cast<float>(i);
    signs_[i]->run(sequence({delay(later), easeBackIn(moveTo(kFall - later, place))}));
  }
}

void SkillColumn::blinkOut(const BossGameShootInfo& match, float seconds) {
  constexpr float kLook = 0.2f;  // s, until the match begins to blink
  auto first = signs_.begin() + match.place;
  auto behind = first + match.count;
  for (auto sign = first; sign != behind; ++sign)
    (*sign)->run(sequence({delay(kLook), blink(seconds - kLook, 3), removeSelf()}));
  signs_.erase(first, behind);
}

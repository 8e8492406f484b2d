#include "room/display/tasks/AniTaskFinish.h"

#include "core/SoundHelper.h"
#include "core/texts/FileString.h"
#include "engine/action/Action.h"
#include "engine/base/Random.h"
#include "engine/scene/Batch.h"
#include "engine/scene/Particles.h"
#include "engine/scene/Sprite.h"
#include "ui/LayoutLayer.h"
#include "ui/Widgets.h"

using namespace engine;

namespace {

constexpr const char* kGemPicture = "Dem.png";
constexpr int kLevelUpText = 3004;
constexpr float kGemScale = 0.77f;
constexpr int kLevelSound = 40;
constexpr int kTaskSound = 64;

constexpr int kBursts = 6;
constexpr float kBetweenBursts = 0.12f;  // s
constexpr float kDrop = 0.8f;
constexpr float kStays = 3.5f;
constexpr int kShower = 100;      // pictures on each side
constexpr int kMixedShower = 80;  // of each kind, when gold and gems fall
constexpr int kShowerZ = 1000;

float between(float least, float most) {
  return least + (most - least) * static_cast<float>(Random::below(10001)) / 10000;
}

}  // namespace

void AniTaskFinish::enter() {
  Node::enter();
  if (layout_) return;
  layout_ = LayoutGroup::create();
  layout_->show("AniTaskFinish.json");
  layout_->setTouchEnabled(false);
  add(layout_.get());
}

void AniTaskFinish::display(emTaskType kind, int gold, int gems) {
  if (!layout_ || !layout_->root()) return removeFromParent();
  kind_ = kind;
  gold_ = gold;
  gems_ = gems;
  if (kind != kDailyTask) {
    SoundHelper::sharedEngine()->playEffect(kind == kLevelUp ? kLevelSound : kTaskSound);
    ShowTitle();
  }
  std::vector<Action*> bursts;
  for (int i = 0; i < kBursts; ++i) {
    bursts.push_back(call({this, &AniTaskFinish::PalyLizi}));
    bursts.push_back(delay(kBetweenBursts));
  }
  run(sequence(bursts));
  down();
}

void AniTaskFinish::ShowTitle() {
  Widget* title = layout_->root()->get("Label_Title");
  if (kind_ == kLevelUp) write(title, FileString::getStringByID(kLevelUpText));
  title->setVisible(true);
  title->setScale(0);
}

void AniTaskFinish::PalyLizi() {
  constexpr float kApart = 50;
  Particles* stars = Particles::create("xingxing.plist");
  stars->setPosition(layout_->root()->get("Label_Title")->position() +
                     Vec2{static_cast<float>(++stars_) * kApart - 160, 60});
  stars->setRemovesItself(true);
  layout_->root()->add(stars, 2);
}

void AniTaskFinish::down() {
  Widget* root = layout_->root();
  Widget* panel = root->get("ImgTaskBG");
  write(panel->get("AtlasScore"), kind_ == kDailyTask ? gems_ : gold_);
  if (kind_ == kDailyTask) {
    showPicture(panel->get("ImgScoreGem"), kGemPicture);
    panel->get("ImgScoreGem")->setScale(kGemScale);
  }
  panel->run(sequence({delay(0.4f), easeBounceOut(scaleTo(kDrop, 1))}));
  root->get("Label_Title")
      ->run(sequence(
          {delay(0.4f), easeBounceOut(scaleTo(kDrop, 1)), call({this, &AniTaskFinish::showScoreNum})}));
}

void AniTaskFinish::showScoreNum() {
  int each = gold_ > 0 && gems_ > 0 ? kMixedShower : kShower;
  for (bool left : {true, false}) {
    if (gems_ > 0) flyScore(left, each, false);
    if (gold_ > 0) flyScore(left, each, true);
  }
  run(sequence({delay(kStays), call({this, &AniTaskFinish::destroy})}));
}

void AniTaskFinish::flyScore(bool left, int count, bool gold) {
  const char* picture = gold ? "TaskScore.png" : kGemPicture;
  float side = left ? -1 : 1;
  Batch* shower = Batch::create(picture, count);
  layout_->root()->get("ImgTaskBG")->add(shower, kShowerZ);
  for (int i = 0; i < count; ++i) {
    Sprite* one = Sprite::create(picture);
    one->setOpacity(0);
    one->setScale(0.3f);
    one->setPosition({-side * between(0, 70), -20});
    Vec2 end = {side * (256 + between(-320, 320)), -561};
    Vec2 turn = {side * (186 + between(-200, 200)), 0};
    Vec2 rise = {side * (100 + between(-60, 60)), 350 + between(-25, 25)};
    Action* fall = spawn({scaleTo(0.4f, gold ? 1 : kGemScale), fadeIn(0.15f), bezierTo(1, rise, turn, end)});
    bool last = i + 1 == count;
    one->run(sequence(
        {delay(between(0, 1)), fall, last ? call({this, &AniTaskFinish::finish}) : delay(0), removeSelf()}));
    shower->add(one);
  }
}

void AniTaskFinish::finish() {
  if (kind_ == kLevelUp && done_) done_(1);
}

void AniTaskFinish::destroy() {
  LayoutLayer::fadeOut(this, 0.5f);
  run(sequence({delay(0.3f), removeSelf()}));
}

#include "room/unused/GoodEffect.h"

#include <string>

#include "core/SoundHelper.h"
#include "engine/action/Action.h"
#include "engine/base/Random.h"
#include "engine/base/Scheduler.h"
#include "engine/scene/DigitLabel.h"
#include "ui/Widgets.h"
#include "ui/numbers/NumberHelper.h"

using namespace engine;

namespace {

constexpr int kCheer = 20;
constexpr int kGreatVoice = 58;
constexpr int kAwesomeVoice = 56;

constexpr float kUntilShown = 0.6f;  // s
constexpr int kLamps = 12;
constexpr int kLampColors = 4;

// The light behind the panel opens and is gone.
Action* shine(float after, float size, float end) {
  return sequence(
      {delay(after), fadeIn(0.001f), scaleTo(0.7f, size), spawn({scaleTo(0.5f, end), fadeOut(0.8f)})});
}

}  // namespace

void GoodEffect::enter() {
  Node::enter();
  if (layout_) return;
  layout_ = LayoutGroup::create();
  layout_->show("GoodEffect.json");
  layout_->setTouchEnabled(false);
  layout_->setVisible(false);
  add(layout_.get());
}

void GoodEffect::display(emGoodType kind, int amount) {
  if (!layout_ || !layout_->root()) return removeFromParent();
  kind_ = kind;
  amount_ = amount;
  SoundHelper* sounds = SoundHelper::sharedEngine();
  if (kind == kFantastic) {
    sounds->playPraise();
  } else {
    sounds->playEffect(kind == kGreat ? kGreatVoice : kAwesomeVoice);
    sounds->playEffect(kCheer);
  }
  run(sequence({delay(kUntilShown), call({this, &GoodEffect::displayTemp})}));
}

void GoodEffect::displayTemp() {
  layout_->setVisible(true);
  Widget* root = layout_->root();
  Widget* panel = root->get("Image_2");
  Widget* word = panel->get(numbered("Label_Word_{}", kind_));
  word->setVisible(true);
  if (DigitLabel* number = NumberHelper::createNumberLabel(amount_, "ScoreNumNormal.png")) {
    number->setAnchor({0.5f, 0.5f});
    number->setPosition({0, -58});
    number->setScale(0.6f);
    panel->add(number, 1);
  }
  panel->setScale(0);
  panel->run(sequence({easeBackOut(scaleTo(0.2f, 1.05f)), scaleTo(0.125f, 0.98f), scaleTo(0.08f, 1.01f),
                       scaleTo(0.08f, 0.99f), scaleTo(0.04f, 1), delay(0.95f), scaleTo(0.4f, 1.08f),
                       scaleTo(0.156f, 0)}));
  run(sequence({delay(2.04f), removeSelf()}));
  word->run(sequence({delay(0.6f), rotateTo(0.05f, -4), rotateTo(0.1f, 4), rotateTo(0.1f, -4),
                      rotateTo(0.1f, 4), rotateTo(0.05f, 0)}));
  root->get("Image_4")->run(shine(0.125f, 1, 1.067f));
  root->get("Image_5")->run(shine(0.45f, 0.883f, 0.94216f));
  Scheduler::every({this, &GoodEffect::LighStart}, 0.1f);
}

void GoodEffect::LighStart(float) {
  Widget* panel = layout_->root()->get("Image_2");
  for (int i = 0; i < kLamps; ++i) {
    showPicture(panel->get("IMG_L0_" + std::to_string(i)),
                "GoodLight" + std::to_string(Random::below(kLampColors)) + ".png");
  }
}

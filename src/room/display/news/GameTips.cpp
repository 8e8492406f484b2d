#include "room/display/news/GameTips.h"

#include "engine/action/Action.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"

using namespace engine;

namespace {

constexpr float kStays = 2;     // s
constexpr float kFades = 0.5f;  // s
constexpr int kZ = 100;
constexpr float kTail = 20;        // how far the bubble reaches past the point it is about
constexpr float kBesideTail = 12;  // the bubble itself begins behind its tail
constexpr Size kRim = {60, 8};     // around the text

}  // namespace

GameTips* GameTips::create(Node* owner) {
  GameTips* tips = engine::make<GameTips>();
  owner->add(tips, kZ);
  return tips;
}

void GameTips::tell(Node* owner, int tag, Vec2 point, const std::string& text) {
  if (auto* shown = dynamic_cast<GameTips*>(owner->child(tag)); shown && shown->CheckSameString(text)) return;
  owner->removeByTag(tag);
  GameTips* tip = create(owner);
  tip->setTag(tag);
  tip->tip(point, text);
}

void GameTips::tip(Vec2 point, const std::string& text) {
  text_ = text;
  addFrame(point, text);
  delay();
}

void GameTips::addFrame(Vec2 point, const std::string& text) {
  bool right = point.x > kDesignWidth / 2;
  bool above = point.y > kDesignHeight / 2;
  Sprite* frame = Sprite::create("TipFrame.png");
  Size half = {frame->size().width / 2, frame->size().height / 2};
  frame->setPosition(point +
                     Vec2{right ? -kTail - half.width : half.width, above ? -half.height : half.height});
  frame->setFlipped(right, !above);
  add(frame);

  Label* label =
      Label::create(text, "Arial", 18, {frame->size().width - kRim.width, frame->size().height - kRim.height},
                    AlignX::Center, AlignY::Center);
  label->setPosition(frame->position() + Vec2{right ? -kBesideTail : kBesideTail, above ? -5.0f : 3.0f});
  add(label, 10);
}

void GameTips::delay() {
  stopAllActions();
  run(sequence({engine::delay(kStays), call({this, &GameTips::fade})}));
}

void GameTips::fade() {
  fading_ = true;
  for (const auto& child : children()) child->run(engine::fadeOut(kFades));
  run(sequence({engine::delay(kFades), engine::removeSelf()}));
}

bool GameTips::CheckSameString(const std::string& text) {
  if (fading_ || text != text_) return false;
  delay();
  return true;
}

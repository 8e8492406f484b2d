#include "room/unused/Bubble.h"

#include "engine/scene/Particles.h"

using engine::Particles;

Bubble* Bubble::create(engine::Node* owner) {
  Bubble* bubbles = engine::make<Bubble>();
  owner->add(bubbles);
  return bubbles;
}

void Bubble::enter() {
  SubLayer::enter();
  if (!children().empty()) return;
  const struct {
    const char* file;
    engine::Vec2 place;
  } sources[] = {{"paopao2.plist", {offLeft(130), offBottom(-20)}},
                 {"paopao.plist", {offRight(-40), offBottom(-20)}},
                 {"paopao2.plist", {offRight(-40), offBottom(-20)}},
                 {"paopao3.plist", {offCenterX(20), offBottom(0)}},
                 {"Bubble_ss.plist", {offRight(-160), offBottom(250)}},
                 {"Bubble_ss.plist", {offLeft(285), offBottom(235)}}};
  for (const auto& source : sources) {
    Particles* bubbles = Particles::create(source.file);
    bubbles->setPosition(source.place);
    add(bubbles);
  }
}

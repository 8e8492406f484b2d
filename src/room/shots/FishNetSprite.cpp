#include "room/shots/FishNetSprite.h"

#include "engine/action/Action.h"

using namespace engine;

FishNetSprite* FishNetSprite::create(const std::string& picture) {
  auto* net = new FishNetSprite;
  net->init(Pictures::findOrPlaceholder(picture));
  return net;
}

void FishNetSprite::play(uint8_t opacity) {
  float full = ShotNetInfo::scale;
  stopAllActions();
  setOpacity(opacity);
  setScale(0.1f * full);
  Action* breathe = sequence({scaleTo(0.15f, 0.9f * full), scaleTo(0.1f, full)});
  Action* again = sequence({scaleTo(0.15f, 0.9f * full), scaleTo(0.1f, full)});
  run(sequence({easeOut(scaleTo(0.1f, full), 2), breathe, again, fadeOut(0.05f),
                call({this, &FishNetSprite::finish})}));
}

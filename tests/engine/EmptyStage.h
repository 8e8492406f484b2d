#pragma once

#include "engine/scene/Director.h"

// Puts an empty scene on the stage.
inline engine::Scene* openStage() {
  engine::Scene* scene = engine::Scene::create();
  engine::Director::replaceScene(scene);
  engine::Director::step(engine::Director::kFrameTime);
  return scene;
}

inline void stepFrames(int frames) {
  for (int i = 0; i < frames; ++i) engine::Director::step(engine::Director::kFrameTime);
}

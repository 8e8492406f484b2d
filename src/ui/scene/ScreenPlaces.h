#pragma once

#include "engine/scene/Node.h"

// Places on the screen, for layers that lay themselves out in code. Distances count to the right and upwards.
class ScreenPlaces {
 public:
  static float top() { return engine::kDesignHeight; }
  static float bottom() { return 0; }
  static float left() { return 0; }
  static float right() { return engine::kDesignWidth; }
  static float offTop(float distance) { return top() + distance; }
  static float offBottom(float distance) { return bottom() + distance; }
  static float offLeft(float distance) { return left() + distance; }
  static float offRight(float distance) { return right() + distance; }
  static float offCenterX(float distance) { return engine::kDesignWidth / 2 + distance; }
  static float offCenterY(float distance) { return engine::kDesignHeight / 2 + distance; }
  static engine::Vec2 offCenter(float x, float y) { return {offCenterX(x), offCenterY(y)}; }

  // The node's width, or half of it, before scaling.
  static float width(const engine::Node* node, bool half) { return node->size().width * (half ? 0.5f : 1); }
  static float height(const engine::Node* node, bool half) { return node->size().height * (half ? 0.5f : 1); }
};

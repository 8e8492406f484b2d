#pragma once

#include <string>

#include "engine/scene/Layer.h"

struct TaskNoticeRecord;

// A banner that unrolls over the sea, tells something, and rolls up again: a boss is coming, or the tide.
class NoticeLayer : public engine::Layer {
 public:
  // Adds a banner to the display, in place of an older one.
  static NoticeLayer* create(engine::Node* display);

  void taskNotice(const TaskNoticeRecord& notice);
  void tideNotice();

  // --- Nothing in the game calls these (room/unused/SpareNotices.cpp) ---

  void specialNotice();
  // Tells what is in a chest. Type 1: the fish whose picture has the number `prize`; 4: `value` gold.
  void chestNotice(int type, uint8_t seconds, uint8_t prize, int value);

 private:
  static constexpr int kTag = 44;
  engine::Node* createBG(float height);
  void removeAfter(float seconds);
  void removeNotice(float);
  void createNotice(const std::string& picture, uint8_t seconds);
};

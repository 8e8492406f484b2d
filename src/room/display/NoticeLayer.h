#pragma once

#include <string>

#include "engine/scene/Layer.h"

struct TaskNoticeRecord;

// A banner that unrolls over the sea, tells something, and rolls up again: the boss comes, the water turns.
class NoticeLayer : public engine::Layer {
 public:
  // Hangs itself over the display, in place of an older one.
  static NoticeLayer* create(engine::Node* display);

  void taskNotice(const TaskNoticeRecord& notice);
  void tideNotice();

 private:
  static constexpr int kTag = 44;
  engine::Node* createBG(float height);
  void removeAfter(float seconds);
  void removeNotice(float);
};

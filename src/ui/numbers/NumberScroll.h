#pragma once

#include <cstdint>

#include "engine/scene/Node.h"

namespace engine {
class DigitLabel;
class DigitText;
}  // namespace engine

// Notified when a rolling number has reached its end value.
class NumberScrollCallback {
 public:
  virtual ~NumberScrollCallback() = default;
  virtual void scrollFinished(int64_t end) = 0;
};

// Rolls the number of its parent label from one value to another. It stands still until run().
class NumberScroll : public engine::Node {
 public:
  static constexpr int kNoType = -1;

  // `callback` has to outlive the roll, unless withdraw() is called first. With `autoRemove` the roll removes
  // itself at its end, unless it belongs to a type of score label.
  static NumberScroll* create(engine::DigitLabel* label, int64_t start, int64_t end, float duration,
                              NumberScrollCallback* callback = nullptr, bool autoRemove = true);
  static NumberScroll* create(engine::DigitText* label, int64_t start, int64_t end, float duration,
                              NumberScrollCallback* callback = nullptr, bool autoRemove = true);

  void run();
  void reInit(int64_t start, int64_t end, float duration);
  // Rolls from the value shown now to `end`, in the time set by setRollTime(); without one, at once.
  void reInit(int64_t end);
  void setRollTime(float seconds) { rollTime_ = seconds; }
  void end();
  // Removes the roll at once, without calling the callback.
  void withdraw();

  int64_t getEndScore() const { return end_; }
  bool CheckRun() const { return !isTimePaused(); }
  // Which of the game's scores the label shows; see GameScoreProxy.
  void setType(int type) { type_ = type; }
  int type() const { return type_; }

 private:
  using Node::run;
  void init(int64_t start, int64_t end, float duration, NumberScrollCallback* callback, bool autoRemove);
  void step(float dt);
  void show(int64_t value);

  NumberScrollCallback* callback_ = nullptr;
  engine::DigitLabel* label_ = nullptr;  // this node's parent is either this label or `widget_`
  engine::DigitText* widget_ = nullptr;
  int64_t start_ = 0;
  int64_t end_ = 0;
  int64_t shown_ = 0;
  float rollTime_ = 0;
  float duration_ = 0;
  float elapsed_ = 0;
  bool autoRemove_ = false;
  int type_ = kNoType;
};

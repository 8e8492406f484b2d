#pragma once

#include <cstdint>

#include "engine/scene/Node.h"

namespace engine {
class DigitLabel;
class DigitText;
}  // namespace engine

// Who wants to know that a number has arrived.
class NumberScrollCallback {
 public:
  virtual ~NumberScrollCallback() = default;
  virtual void scrollFinished(int64_t end) = 0;
};

// Rolls the number of the label it hangs under from one value to another. It stands still until run().
class NumberScroll : public engine::Node {
 public:
  static constexpr int kNoType = -1;

  // `callback` outlives the roll or is taken away by withdraw(). A roll that removes itself does so at its
  // end, unless it belongs to a type of score label.
  static NumberScroll* create(engine::DigitLabel* label, int64_t start, int64_t end, float duration,
                              NumberScrollCallback* callback = nullptr, bool autoRemove = true);
  static NumberScroll* create(engine::DigitText* label, int64_t start, int64_t end, float duration,
                              NumberScrollCallback* callback = nullptr, bool autoRemove = true);

  void run();
  void reInit(int64_t start, int64_t end, float duration);
  // From what it shows now to this end, in the time that setRollTime() gives it; else at once.
  void reInit(int64_t end);
  void setRollTime(float seconds) { rollTime_ = seconds; }
  void end();
  // Forgets its label and its callback and leaves.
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
  engine::DigitLabel* label_ = nullptr;  // one of the two; it is this node's parent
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

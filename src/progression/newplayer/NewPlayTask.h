#pragma once

#include <vector>

#include "ui/Dialog.h"

// The chain of tasks for new players: seven kinds of them, what each pays, and how much of the week is left.
// While the chain is off, the dialog closes at once.
class NewPlayTask : public Dialog {
 public:
  static NewPlayTask* create() { return engine::make<NewPlayTask>(); }
  NewPlayTask();

 private:
  void fill() override;
  void closeByItself(float) { destroy(); }
  void countDown(float);
  void showType(int type);
  void fillTask(engine::Widget* row, int place);
  void take(int place);

  int type_ = 0;
  std::vector<int> tasks_;  // of that type: first the finished ones, then the open, then the paid
};

#pragma once

#include <string>

#include "ui/Dialog.h"

// In the place of a phone's shop: nothing is paid on a desktop, so it asks whether the player wants the gems
// all the same. Whatever he does, the game gets its answer.
class ShellPay : public Dialog {
 public:
  // `request` is that of ShellCommand::Pay: "door,order,gems,type".
  static void ask(const std::string& request);
  ShellPay();

  void destroy() override;
  void keyPressed(engine::Key key) override;
  void leave() override;

 private:
  void fill() override;
  void take();
  void answer();

  std::string order_;  // "door,order,gems": the answer repeats it
  bool isTaken_ = false;
  bool isAnswered_ = false;
};

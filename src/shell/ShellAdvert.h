#pragma once

#include "ui/Dialog.h"

// In the place of a phone's adverts: a short film of our own, and a countdown. Whoever closes it early hasn't
// watched it.
class ShellAdvert : public Dialog {
 public:
  static ShellAdvert* create() { return engine::make<ShellAdvert>(); }
  ShellAdvert();

  void destroy() override;

 private:
  void fill() override;
  void count(float);

  int seconds_ = 5;
};

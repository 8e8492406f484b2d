#pragma once

#include "ui/Dialog.h"

// A dialog that isn't there yet: it says so, and is gone on the next frame.
class SoonDialog : public Dialog {
 public:
  void enter() override;

 protected:
  // What the player hasn't asked for opens unseen and unheard, and does at once what its closing will do.
  explicit SoonDialog(bool isAskedFor = true);
  virtual void closed() {}

 private:
  void close(float);

  bool isAskedFor_;
};

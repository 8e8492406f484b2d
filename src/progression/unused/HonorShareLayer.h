#pragma once

#include <string>

#include "ui/Dialog.h"

// Nothing in the game calls this. It is for a window that shows a title and shares it with friends. That
// counts as a share with a friend, and pays like one.
class HonorShareLayer : public Dialog {
 public:
  static HonorShareLayer* create() { return engine::make<HonorShareLayer>(); }
  HonorShareLayer();

  void SetTitle(int title) { title_ = title; }

  void leave() override;

 private:
  void fill() override;
  std::string sign() const;
  void calmDown(float);
  void shareWithAll();
  void shareWithFriend();
  void jniCallback(int command, const std::string& answer);

  int title_ = 0;
};

#pragma once

#include <string>

#include "ui/Dialog.h"

// Nothing in the game calls this. It is for a title in full splendour, to be shown to friends. It pays like a
// share with a friend, and both together once a day.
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

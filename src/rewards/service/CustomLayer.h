#pragma once

#include <string>

#include "ui/Dialog.h"

// Customer service: how to reach it, and the number of the device that it will ask for. A long press on the
// window shows one more button, which hands in the record of all purchases.
class CustomLayer : public Dialog {
 public:
  static CustomLayer* create() { return engine::make<CustomLayer>(); }
  static void registerFeature();
  CustomLayer();

  void leave() override;

 private:
  void fill() override;
  void copyPhone();
  void copyId();
  void copy(const std::string& text);
  void callService();
  void answered(int, const std::string&) {}
  void showSendError();
  void sendError();
  void unlockSendError(float);

  std::string id_;
  bool showsSendError_ = false;
};

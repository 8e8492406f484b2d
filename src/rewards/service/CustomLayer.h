#pragma once

#include <string>

#include "ui/Dialog.h"

// Customer service: how to reach it, and the number of the device that it will ask for.
class CustomLayer : public Dialog {
 public:
  static CustomLayer* create() { return engine::make<CustomLayer>(); }
  CustomLayer();

  void leave() override;

 private:
  void fill() override;
  void copyPhone();
  void copyId();
  void copy(const std::string& text);
  void callService();
  void answered(int, const std::string&) {}

  std::string id_;
};

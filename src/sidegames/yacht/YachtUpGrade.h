#pragma once

#include "ui/Dialog.h"

// The shipyard: parts become a small yacht, five yachts the next larger one. From here yachts are sold, too.
class YachtUpGrade : public Dialog {
 public:
  static YachtUpGrade* create() { return engine::make<YachtUpGrade>(); }
  YachtUpGrade();

 private:
  void fill() override { UpdateYachtUpGrade(); }
  void UpdateYachtUpGrade();
  void showNeed(int place, const std::string& picture, int held, int needed);
  void choose(int kind);
  void left() { choose(kind_ - 1); }
  void right() { choose(kind_ + 1); }
  void build();
  void openSale();

  int kind_ = 0;
};

#pragma once

#include <vector>

#include "sidegames/yacht/YachtHelper.h"
#include "ui/Dialog.h"

// All yachts of the player, one beside the other. A tap on one in the harbour leads to its sale.
class YachtSale : public Dialog {
 public:
  static YachtSale* create() { return engine::make<YachtSale>(); }
  YachtSale();

 private:
  struct Entry {
    int kind;
    MyYachtInfo yacht;
  };

  void fill() override { UpdateScollView(); }
  void UpdateScollView();
  void fillCell(engine::Widget* cell, int number);
  void choose(int number);

  std::vector<Entry> yachts_;
};

// Asks how many yachts to sell: the chosen one, and others of its kind.
class YachtSale_Small : public Dialog {
 public:
  static YachtSale_Small* create() { return engine::make<YachtSale_Small>(); }
  YachtSale_Small();
  void SetSaleYacht(int kind, int id);

 private:
  void fill() override { UpdateYachtSale_Small(); }
  void UpdateYachtSale_Small();
  int idle() const;
  void fewer();
  void more();
  void sell();

  int kind_ = 0;
  int id_ = 0;
  int count_ = 1;
};

#pragma once

#include <vector>

#include "server/CLobbyDataSink.h"
#include "ui/Dialog.h"

struct MedalChestAnswer;

// The player's achievements: the day's medal tasks on four tabs, and six chests that open one after the other
// for what was earned today.
class FruitionLayer : public Dialog, public CLobbyDataSink {
 public:
  static FruitionLayer* create() { return engine::make<FruitionLayer>(); }
  FruitionLayer();

  void leave() override;

 private:
  static constexpr int kTabs = 4;

  void fill() override;
  void update();
  void updateMedal();
  void updateChests();
  void updateTasks();
  void fillTask(engine::Widget* row, int number);

  void selectTab(int tab);
  void openChest(int chest);
  void opened(const MedalChestAnswer& answer);
  void claim(int row);
  void claimAll();
  void claimed();
  void showMedals();

  int tab_ = 0;
  std::vector<int> tasks_;  // on the present tab, in the order shown
};

#pragma once

#include <vector>

#include "core/Notice.h"
#include "ui/Dialog.h"

namespace notice {
inline Notice<> HonorToMatch;  // a player who wants a title goes to the matches
}  // namespace notice

// Nothing in the game calls this. It is for a page with the player's nine titles, beginning with those that
// he holds, and his best places on the rank boards.
class HonorLayer : public Dialog {
 public:
  static HonorLayer* create() { return engine::make<HonorLayer>(); }
  static void registerWords();
  HonorLayer();

  // "Img_HonorLayer_5_0.png": the title's sign, in colour if the player holds it.
  static std::string pictureOf(int title);
  static std::string nameOf(int title);

 private:
  void fill() override;
  void showTitles();
  void showRanks();
  void open(int place);

  std::vector<int> titles_;  // in the order that they are shown in
};

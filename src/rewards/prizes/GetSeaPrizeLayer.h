#pragma once

#include <array>

#include "core/Notice.h"
#include "rewards/prizes/SeaPrizeInfo.h"
#include "ui/Dialog.h"

namespace notice {
inline Notice<> ClickGetPrize;  // the player has seen his prizes: the event that they come from goes on
}  // namespace notice

// What the player has just won: up to seven prizes, celebrated, and a button that collects them. The caller
// has given them already; here the gold only flies to its counter.
//
//   GetSeaPrizeLayer* prizes = GetSeaPrizeLayer::create();
//   prizes->SetSeaPrizeInfo({{kGoldPrize, 500}, {kSkillPackPrize, 3}});
//   add(prizes);
class GetSeaPrizeLayer : public Dialog {
 public:
  static constexpr int kMost = 7;

  static GetSeaPrizeLayer* create() { return engine::make<GetSeaPrizeLayer>(); }
  GetSeaPrizeLayer();
  // For scripts: `open GetSeaPrizeLayer 4 500 17 3` shows 500 gold and 3 skill packs.
  static void registerWords();

  // Fills the slots from the first on. A count of 0 leaves a slot empty; slots beyond the list stay as they
  // are.
  void SetSeaPrizeInfo(const SeaPrizes& prizes);
  const std::array<SeaPrizeInfo, kMost>& prizes() const { return prizes_; }
  // The things weren't won but bought, and the title says so.
  void setBought() { isBought_ = true; }
  // Whether the prizes are collected automatically after a while; they are by default.
  void SetAutoGet(bool collects) { collects_ = collects; }
  void SetShowDex(int) {}
  void ShowGetSeaPrize();  // enables the button that collects
  // The wheel or the scratch card that the prizes come from closes with them.
  void SetGoldFingerZhuanPan(Dialog* wheel) { source_ = wheel; }
  void SetScratchDialog(Dialog* card) { source_ = card; }

 private:
  void fill() override;
  void fillSlot(int slot, int shown);
  void collect();
  void ClickGetPrize(float);

  std::array<SeaPrizeInfo, kMost> prizes_;
  bool collects_ = true;
  bool isBought_ = false;
  engine::Weak<Dialog> source_;
};

#pragma once

#include <array>

#include "core/Notice.h"
#include "rewards/prizes/SeaPrizeInfo.h"
#include "ui/Dialog.h"

namespace notice {
inline Notice<> ClickGetPrize;  // the player has seen his prizes: the event that they come from goes on
}  // namespace notice

// What the player has just won: up to seven prizes, celebrated, and a button that collects them. Who opens it
// has granted them already; here gold only flies to where it is counted.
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

  // From the first slot on; a count of 0 leaves its slot empty, and slots that aren't named stay as they are.
  void SetSeaPrizeInfo(const SeaPrizes& prizes);
  const std::array<SeaPrizeInfo, kMost>& prizes() const { return prizes_; }
  // The things weren't won but bought, and the title says so.
  void setBought() { isBought_ = true; }
  // Whether it collects by itself after a while; it does unless it is told otherwise.
  void SetAutoGet(bool collects) { collects_ = collects; }
  void SetShowDex(int) {}
  void ShowGetSeaPrize();  // the button that collects can be tapped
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

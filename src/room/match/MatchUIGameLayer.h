#pragma once

#include "room/display/RoomDisplay.h"

class LayoutGroup;

// The display of a match: what each seat has caught, who has bullets left, the clock, and the ranks.
class MatchUIGameLayer : public RoomDisplay {
 public:
  static constexpr int kCannonKind = 2;  // all four seats have the same

  static MatchUIGameLayer* create(GameScene* scene) { return new MatchUIGameLayer(scene); }

  // Call it when scores, bullets or places may have changed.
  void update();
  // Tells the player that his bullets are gone, while the others still fire.
  void showWaitOtherPlayer();

  // Whoever has sat down is ready for the match.
  void comeIn(uint16_t chair) override;
  // Gold doesn't count here.
  void drawScore(uint16_t) override {}

  void enter() override;
  void entered() override;

 private:
  static constexpr const char* kLayout = "MatchUIGameLayer.json";

  explicit MatchUIGameLayer(GameScene* scene);
  int gunKind(uint16_t) const override { return kCannonKind; }
  void onMatchStart();
  void onMatchStop();
  void onMatchTime();
  void initPlayerInfo(float);
  void reportLongMatch(float);
  void updatePlayerInfo();
  void updateRank();
  void showHelp();
  void hideHelp();

  LayoutGroup* layout_ = nullptr;
  int place_ = 0;  // on the board; 0 = not there yet
};

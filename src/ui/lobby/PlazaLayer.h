#pragma once

#include "server/messages/DataSink.h"
#include "ui/SocketSink.h"
#include "ui/scene/BaseViewLayer.h"

class SelectSceneLayer;

// The lobby's bottom layer: it keeps the game server's timers running, hears of changes of the player's gold,
// and is the open screen that dialogs call. What the player sees is the SelectSceneLayer in it.
class PlazaLayer : public BaseViewLayer, public DataSink, public SocketSink {
 public:
  static PlazaLayer* create(GameScene* scene);

  // The way into a room. `direct` doesn't check the player's gold against the room's limits.
  static void switchToll(bool direct, int room);

  // Opens the page of matches, and before it the lobby if the player is somewhere else.
  static void toMatches();

  void enter() override;

  void onDataEvent(uint16_t id, const void* data, uint16_t size) override;
  void onScoreEvent(ChangeScore* change) override;

  // False when the player can't have that cannon yet.
  bool SendLockCannon(uint16_t cannon, int pearls, uint8_t level, int value) override;
  void SendLockScene(uint16_t scene) override;
  void UpdateScore(uint16_t chair, bool rollScore, bool rollPearls, int, int) override;

 private:
  explicit PlazaLayer(GameScene* scene);
  void stepServer(float seconds);
  void sendData(uint16_t id, const void* data, uint16_t size);

  SelectSceneLayer* content_ = nullptr;
  bool opensMatches_ = false;
};

#pragma once

#include "server/messages/DataSink.h"
#include "ui/SocketSink.h"
#include "ui/scene/BaseViewLayer.h"

class SelectSceneLayer;

// The lobby's ground: it keeps the game server's clock going while the player chooses, hears of his gold, and
// answers what dialogs ask of the open screen. What one sees is the SelectSceneLayer in it.
class PlazaLayer : public BaseViewLayer, public DataSink, public SocketSink {
 public:
  static PlazaLayer* create(GameScene* scene);

  // The way into a room. `direct` doesn't ask whether the player's gold is within the room's limits.
  static void switchToll(bool direct, int room);

  // From a room the lobby opens first.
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

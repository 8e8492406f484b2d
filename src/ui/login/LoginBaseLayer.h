#pragma once

#include "server/messages/DataSink.h"
#include "ui/SocketSink.h"
#include "ui/scene/BaseViewLayer.h"

// The login screen's bottom layer: the sea, the connection to the game server, and the back key, which ends
// the game. Title, buttons and languages belong to the GameLoginViewLayer in it.
class LoginBaseLayer : public BaseViewLayer, public DataSink, public SocketSink {
 public:
  static constexpr int kTag = 17799;
  static constexpr int kViewTag = 10;

  static LoginBaseLayer* create(GameScene* scene);

  void enter() override;
  void entered() override;
  void leave() override;
  void keyPressed(engine::Key key) override;

  void onDataEvent(uint16_t id, const void* data, uint16_t size) override;
  void onScoreEvent(ChangeScore* change) override;

  void UpdateScore(uint16_t chair, bool rollScore, bool rollPearls, int, int) override;

  engine::Menu* CustomButton(const std::string& frame, engine::Vec2 point, int tag) override;

 private:
  explicit LoginBaseLayer(GameScene* scene);
};

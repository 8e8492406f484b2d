#pragma once

#include <string>
#include <vector>

#include "net/web/WebclientCallback.h"
#include "ui/LayoutGroup.h"
#include "ui/scene/BaseViewLayer.h"

// On the way into a room: a bar fills while the room's pictures load, and tips pass the time. Then the room
// opens, or the match room, or the boss room.
class GameLoadLayer : public BaseViewLayer, public WebclientCallback {
 public:
  static GameLoadLayer* create(GameScene* scene);
  // Call it before the layer enters.
  void setToll(uint8_t room) { room_ = room; }

  void CallBackAsyncHttpRes(const std::string& data, const std::string& url, int requestId,
                            int code) override;

  void enter() override;
  void leave() override;

 private:
  explicit GameLoadLayer(GameScene* scene) : BaseViewLayer(scene) {}

  void showTitle();
  void listSheets();
  void listSheet(const std::string& sheet);
  void sendCheckNetRequest();
  void startLoad();
  void UpdataLoadTextsure();
  void sheetLoaded(bool);
  void awaitTables(float);
  void prepareServer();
  void openRoom(engine::Texture*);
  void UpdateTip(float) { randTip(); }
  void randTip();

  uint8_t room_ = 0;
  LayoutGroup* layout_ = nullptr;
  std::vector<std::string> tips_;  // the tips that haven't been shown yet
  std::vector<std::string> sheets_;
  size_t nextSheet_ = 0;
  size_t loaded_ = 0;
  bool answered_ = false;
};

#pragma once

#include "engine/scene/Layer.h"
#include "ui/StudioLayer.h"

// The yachts: three bays, where a trip goes on while the player is away. He comes back to see what it has
// brought, sends the next one, and builds better yachts. It is a page of the lobby, or stands alone when it
// was opened from a room.
class YachtMain : public Fruit::StudioLayer {
 public:
  enum Enter { kFromLobby = 0, kFromRoom = 1 };

  static YachtMain* create() { return engine::make<YachtMain>(); }
  YachtMain();
  void SetEnter(int from) { isAlone_ = from == kFromRoom; }

  void keyPressed(engine::Key key) override;

 private:
  void fill() override;
  void standAlone();
  void tick(float);
  void UpdateYachtMain();
  void updateRoom(int room);

  void chooseRoom(int number);  // from 1
  void claim(int room);
  void openHelp();
  void openShipyard();
  void openRods();
  void openProfile();
  void goBack();
  void leaveFor();  // the lobby turns to another page

  bool isAlone_ = false;
};

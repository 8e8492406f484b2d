#pragma once

#include <functional>

#include "engine/scene/Director.h"
#include "engine/scene/Layer.h"

class GameLayer;

// Navigation, the ways from one screen to another. Features don't know the screens: they say where the player
// goes, and app/App.cpp sets which screen opens there.
//
//   Ways::toLobby();
class Ways {
 public:
  enum class Turn { AtOnce, Flip };

  static void toLogin();
  static void toLobby(Turn turn = Turn::AtOnce);
  // The lobby's page of matches.
  static void toMatches();
  // Checks first that the player's gold is within the room's limits.
  static void toRoom(int room);
  static void straightToRoom(int room);
  // A page that stands alone, without a screen below it: the dice board, the yacht.
  static void toPage(engine::Layer* page, Turn turn = Turn::AtOnce);

  struct Screens {
    std::function<GameLayer*()> login;
    std::function<GameLayer*()> lobby;
    std::function<void()> matches;
    std::function<void(bool straight, int room)> room;
  };
  static void open(const Screens& screens);

  // Replaces the screen. Nothing on the old one gets touches any more, not even a dialog that is still open.
  static void show(engine::Scene* scene, Turn turn = Turn::AtOnce);

 private:
  static Screens screens_;
};

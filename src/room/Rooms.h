#pragma once

#include <vector>

class GameLayer;

// A kind of room as the loading screen knows it. Each has a line in Rooms.cpp; the first one whose isMeant()
// is true opens.
struct RoomKind {
  // Whether the player is on his way to such a room. Goes by MatchHelper's room: 1 to 4 a match, 5 the boss.
  bool (*isMeant)();
  // Creates the room, in a scene of its own. The server is ready for it.
  GameLayer* (*open)();
  // Whether fish swim in the room, so that their files have to be loaded.
  bool hasFish;
  // The picture sheets that only this kind of room needs.
  std::vector<const char*> sheets;

  static const RoomKind& meant();
};

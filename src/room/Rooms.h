#pragma once

#include <vector>

class GameLayer;

// A kind of room as the loading screen knows it. Each has a line in Rooms.cpp; the first that is meant opens.
struct RoomKind {
  // By MatchHelper's room (1 to 4 a match, 5 the boss) and the one that g_GlobalUnits names (11 to 30 a
  // stage).
  bool (*isMeant)();
  // In a scene of its own; the server is ready for it.
  GameLayer* (*open)();
  // Whether the fish of the room's number swim there.
  bool hasFish;
  // What is to be seen there besides, beyond what all rooms show.
  std::vector<const char*> sheets;

  static const RoomKind& meant();
};

#pragma once

#include <array>

// What a player comes upon for the first time: days on which nothing is new soon feel alike.
class News {
 public:
  // Whether he has come further in anything since he was last asked. The cannon is the largest that he fires.
  bool hasCome(int room, int cannon);

 private:
  enum Subject {
    kRoom,
    kCannon,
    kLook,
    kYacht,
    kIslands,
    kStage,
    kEvent,
    kTitle,
    kMedal,
    kBoard,
    kVip,
    kSubjects
  };

  int eventsSeen();

  std::array<int, kSubjects> furthest_{};
  unsigned events_ = 0;  // a bit for each that was open
};

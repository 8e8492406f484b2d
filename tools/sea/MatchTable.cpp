#include "MatchTable.h"

#include <numeric>

#include "engine/base/Text.h"
#include "server/Talk.h"
#include "server/specialrooms/MatchHelper.h"

int64_t MatchTable::play(int room, double pace) {
  constexpr double kRivalsPace = 4.7;  // six shots a second, less the rests
  constexpr double kLook = 0.1;        // s
  constexpr int kFish = 30;
  constexpr uint16_t kFirstCannon = 10;
  MatchHelper* match = MatchHelper::share();
  match->setRoom(room);
  match->init();
  enterRoom(room);
  match->setOwnSeat(0);
  for (uint16_t seat = 0; seat < MatchHelper::kSeats; ++seat) {
    CannonChange change{seat, kFirstCannon, 0};
    sendData(GameRequest::ChangeCannon, &change, sizeof change, kOwnChair);
    match->ready(seat);
  }
  MatchEntryRecord entry{room, MatchHelper::getEnrollInfo(room)->fee};
  ask(entry);
  setFish(kFish);
  setPace(pace, kRivalsPace);
  while (match->isStart()) {
    step(kLook);
    if (match->isGameEnd()) match->matchStop();
  }
  int place = 0;
  int64_t prize = 0;
  int cut = 0;
  int feat = 0;
  match->getResult(place, prize, cut, feat);
  ++places_[place - 1];
  ask(MatchSettlement{});
  leaveRoom();
  match->setRoom(0);
  return entry.fee;
}

std::string MatchTable::places() const {
  double all = std::accumulate(places_.begin(), places_.end(), 0) / 100.0;
  return engine::format("places 1 to 4: %.0f, %.0f, %.0f, %.0f %%", places_[0] / all, places_[1] / all,
                        places_[2] / all, places_[3] / all);
}

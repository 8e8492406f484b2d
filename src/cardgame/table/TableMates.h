#pragma once

#include <array>

#include "cardgame/table/CardTable.h"
#include "engine/scene/Node.h"

namespace KVCardGame {

// The two computer players as people: they come to the table, get ready, lose patience with a user who
// doesn't start, and may leave after a hand. Others take their places.
class TableMates : public engine::Node {
 public:
  enum class News {
    Came,     // a seat is taken
    Left,     // and free again: all who were ready have to get ready again
    Ready,    // the player on that seat wants to play
    Full,     // both seats are taken: the user may start
    AllReady  // the cards can be dealt
  };
  using Listener = engine::Handler<News, int>;  // and the seat

  static TableMates* create() { return engine::make<TableMates>(); }
  bool init();
  void setListener(const Listener& listener) { listener_ = listener; }

  // Before each hand: free seats fill, and all get ready.
  void gather();
  void userReady();
  // The hand is over: they look at the result for a while, then go. Or they stay after all.
  void rest();
  void stay();

  bool isHere(int seat) const { return mates_[seat].here; }
  bool isFemale(int seat) const { return mates_[seat].female; }

 private:
  struct Mate {
    bool here = false;
    bool ready = false;
    bool female = false;
    float wait = 0;  // s until he comes, is ready or leaves
  };

  void tick(float seconds);
  void act(int seat);
  void come(int seat);
  void leaveSeat(int seat);
  void offerStart();
  void startWhenReady();

  std::array<Mate, CardTable::kSeats> mates_;  // the user's is not used
  Listener listener_;
  bool resting_ = false;
  bool userReady_ = false;
};

}  // namespace KVCardGame

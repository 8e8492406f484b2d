#pragma once

#include <array>

#include "engine/ui/ScrollView.h"

namespace engine {
class Armature;
class Label;
}  // namespace engine

// The lobby's five rooms, each a card with a view of its sea. Three are seen: a tap on the one in the middle
// enters it, a tap beside it or a swipe turns the ring.
//
// The cards are only pictures; the layout's invisible buttons "Btn_Room_1" to "Btn_Room_5" lie over them and
// take the touches.
class RoomCarousel : public engine::Object {
 public:
  static constexpr int kRooms = 5;

  explicit RoomCarousel(engine::ScrollView* view) : view_(view) {}

  // The room that suits somebody with that much gold, 0 to 4.
  static int CheckComeRoom(int64_t gold);

  // Shows the ring with that room in the middle.
  void open(int room);
  void close();

  void moveLeft();   // the right neighbour comes to the middle
  void moveRight();  // the left one does
  // The room in the middle, 0 to 4.
  int getRoomIndex() const { return at(kMiddle); }
  // Turns the ring to a tapped room. True when it was in the middle already: the player wants to go there.
  bool choose(int room);

 private:
  enum Slot { kLeft, kMiddle, kRight, kSlots };

  int at(int slot) const { return (first_ + slot) % kRooms; }
  engine::Node* card(int room);
  engine::Node* createCard(int room);
  void turn(int by);
  void placeButtons();

  engine::ScrollView* view_;
  int first_ = 0;  // the room in the left slot
};

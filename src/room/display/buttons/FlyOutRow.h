#pragma once

#include <vector>

#include "engine/scene/Menu.h"

class UIGameLayer;

// A row of buttons that slides out of another one, with a bar behind it, and back in. Nothing in it takes a
// touch while it moves.
class FlyOutRow : public engine::Object {
 public:
  struct Item {
    int tag;
    std::string picture;
    int caption = 0;  // number of its text; 0 = none
    float scale = 1;
  };

  // `opener` is the tag of the button that the row slides out of, towards the middle of the screen.
  FlyOutRow(UIGameLayer* display, int opener, float step = 75, float seconds = 0.5f);

  // Draws the row and its opener above the cannons, for a row that reaches as far as the table-mates.
  void liftAboveSeats();

  bool isOpen() const { return open_; }
  engine::Menu* button(int tag) const;
  // `more`: how many places the bar reaches further, for something else that joins the row.
  void open(const std::vector<Item>& items, int more = 0);
  void close();

 private:
  engine::Menu* opener() const;
  void allowTouch(bool allowed);
  void waitForArrival();
  void arrived();

  UIGameLayer* display_;
  engine::Node* place_;  // the parent of the row and its opener
  int opener_;
  float step_;
  float seconds_;
  bool open_ = false;
  std::vector<engine::Ref<engine::Menu>> buttons_;
  engine::Ref<engine::Node> bar_;
};

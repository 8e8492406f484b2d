#pragma once

#include <string>

#include "activities/list/EventPage.h"

struct LineAnswer;
namespace engine {
class Node;
}

// The page of the card board. Today's two cards tremble, and the best line shines.
class ActivityLine : public EventPage {
 public:
  static ActivityLine* create() { return engine::make<ActivityLine>(); }
  ActivityLine();

  void update() override;

 private:
  void showCard(int card, bool shines);
  void ClickCard(int card);
  void takeLine();
  void confirmLine(engine::Node*);
  void showLines();
  void hideLines();
  void showRules();
  void won(const LineAnswer& answer);
  void light(engine::Node*);
  void drawAnew(engine::Node*);
  void paySuccess(const std::string&) override { update(); }
};

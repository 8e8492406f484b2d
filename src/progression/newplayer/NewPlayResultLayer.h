#pragma once

#include "server/CLobbyDataSink.h"
#include "ui/Dialog.h"

struct NewPlayerPrizeAnswer;

// All balls of the first seven days, the number that most days show, and the prize for it. The event's page
// leads here.
class NewPlayResultLayer : public Dialog, public CLobbyDataSink {
 public:
  static NewPlayResultLayer* create() { return engine::make<NewPlayResultLayer>(); }
  NewPlayResultLayer();

 private:
  void fill() override;
  void showDay(int day);
  void showPrize();
  void askFirst();
  void claim(engine::Node*);
  void paid(const NewPlayerPrizeAnswer& answer);

  bool wantsCannon_ = false;  // the highest prize includes a cannon, unless the player has it
};

// What the balls are and what they pay.
class NewPlayInfoLayer : public Dialog {
 public:
  static NewPlayInfoLayer* create() { return engine::make<NewPlayInfoLayer>(); }
  NewPlayInfoLayer() : Dialog("NewPlayInfoLayer.json") { closeBy("Btn_NewPlay_Close"); }

 private:
  void fill() override;
};

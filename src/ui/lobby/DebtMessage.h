#pragma once

#include "engine/scene/Node.h"

// The game ended while it owed the player something, and this start has paid it (server/player/Debts.h).
// Added to the lobby, this tells him what for, in a message box. It shows nothing when nothing was owed. It
// also says when the game can't be saved.
class DebtMessage : public engine::Node {
 public:
  void enter() override;

 private:
  void show();
  // Gives the player what the drill had dug up.
  void giveDrillFinds();
};

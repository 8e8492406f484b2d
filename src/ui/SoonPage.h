#pragma once

#include "ui/StudioLayer.h"

// A page of the lobby that isn't there yet: it says so until the player turns to another one.
class SoonPage : public Fruit::StudioLayer {
 public:
  SoonPage() : StudioLayer("SoonPage.json") {}

 private:
  void fill() override;
  void leaveFor();
};

#pragma once

#include "core/Notice.h"
#include "ui/StudioLayer.h"

namespace notice {
inline Notice<> showHomePage;  // the page of matches was closed: back to the rooms
}

// The lobby's page of matches: four rooms, from a plain one to a golden one. A tap on a card opens its
// enrolment.
class MatchLoginDialog : public Fruit::StudioLayer {
 public:
  static MatchLoginDialog* create() { return engine::make<MatchLoginDialog>(); }
  MatchLoginDialog();

 private:
  static constexpr const char* kLayout = "MatchLoginDialog.json";

  void fill() override;
  void enroll(int room);
  void goHome();
  // Called when the lobby turns to another page.
  void OnSelectPage();
  void outFinish();
};

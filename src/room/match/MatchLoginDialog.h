#pragma once

#include "ui/SoonPage.h"

// The way into a match.
class MatchLoginDialog : public SoonPage {
 public:
  static MatchLoginDialog* create() { return engine::make<MatchLoginDialog>(); }
};

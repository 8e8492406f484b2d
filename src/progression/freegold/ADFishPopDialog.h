#pragma once

#include "ui/SoonDialog.h"

// The advert fish: gold for watching an advert.
class ADFishPopDialog : public SoonDialog {
 public:
  static ADFishPopDialog* create() { return engine::make<ADFishPopDialog>(); }
};

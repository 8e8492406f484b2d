#pragma once

#include <cstdint>
#include <string>

#include "server/CLobbyDataSink.h"
#include "ui/SoonDialog.h"

// A prize that an advert would double. It comes as it is until there are adverts.
class ADPopDialog : public SoonDialog, public CLobbyDataSink {
 public:
  static ADPopDialog* create() { return engine::make<ADPopDialog>(); }
  ADPopDialog() : SoonDialog(false) {}
  // The request that pays the prize, with its record; `kind` is the advert.
  void setPrizeInfo(uint16_t request, const void* record, uint16_t size, int kind);

 private:
  void closed() override;

  uint16_t request_ = 0;
  std::string record_;
};

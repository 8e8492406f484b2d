#include "progression/freegold/ADPopDialog.h"

void ADPopDialog::setPrizeInfo(uint16_t request, const void* record, uint16_t size, int) {
  request_ = request;
  record_.assign(static_cast<const char*>(record), size);
}

void ADPopDialog::closed() {
  sendLobbyData(request_, record_.data(), static_cast<uint16_t>(record_.size()));
}

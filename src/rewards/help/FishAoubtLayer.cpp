#include "rewards/help/FishAoubtLayer.h"

#include "core/texts/FileString.h"

namespace {
constexpr int kAboutTitle = 1410;
constexpr int kControlsTitle = 1411;
}  // namespace

void FishAoubtLayer::SetLayerType(int type) {
  type_ = type;
  if (root()) fill();
}

void FishAoubtLayer::fill() {
  auto showPage = [this](const char* page, bool shown) {
    get(page)->setVisible(shown);
    get(page)->setEnabled(shown);
  };
  showPage("ScrollView_About", type_ == kAbout);
  showPage("ScrollView_DoHelp", type_ == kControls);
  write(get("Label_Title"), FileString::getStringByID(type_ == kAbout ? kAboutTitle : kControlsTitle));
}

#include "ui/SavedGame.h"

#include "core/texts/FileString.h"
#include "core/texts/Texts.h"
#include "engine/files/Files.h"
#include "ui/PopDialog.h"

using engine::Files;

namespace {

constexpr int kKeptAsideText = 2091;

}  // namespace

void tellOfSavedGame() {
  static size_t told = 0;
  std::vector<std::string> kept = Files::keptAside();
  if (!Files::unsaved().empty()) {
    PopDialog::createOk(FileString::getStringByID(text::kDiskFull));
  } else if (kept.size() > told) {
    const std::string& path = kept.back();
    PopDialog::createOk(FileString::getStringByID(kKeptAsideText, {path.substr(path.rfind('/') + 1)}));
    told = kept.size();
  }
}

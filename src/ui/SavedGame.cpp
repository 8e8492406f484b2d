#include "ui/SavedGame.h"

#include "core/texts/FileString.h"
#include "engine/files/Files.h"
#include "ui/PopDialog.h"

using engine::Files;

namespace {

constexpr int kKeptAsideText = 2091;
constexpr int kUnsavedText = 2092;

}  // namespace

void tellOfSavedGame() {
  static size_t told = 0;
  std::vector<std::string> kept = Files::keptAside();
  if (!Files::unsaved().empty()) {
    PopDialog::createOk(FileString::getStringByID(kUnsavedText));
  } else if (kept.size() > told) {
    const std::string& path = kept.back();
    PopDialog::createOk(FileString::getStringByID(kKeptAsideText, {path.substr(path.rfind('/') + 1)}));
    told = kept.size();
  }
}

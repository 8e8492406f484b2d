#include "progression/bag/GemHelper.h"

#include <string>

#include "core/Counter.h"
#include "core/Notices.h"
#include "core/config/Settings.h"
#include "core/saved/SavedFiles.h"

namespace {

// Makes the file unreadable to casual eyes; a second call restores the text.
std::string scrambled(std::string text) {
  static const std::string table = Settings::text("data.gems");
  for (size_t i = 0; i < text.size() && !table.empty(); ++i) text[i] ^= table[i % table.size()];
  return text;
}

}  // namespace

GemHelper* GemHelper::share() {
  static auto* helper = new GemHelper;
  return helper;
}

GemHelper::GemHelper() : file_(saved::kGem, {{"m_iGem", &m_iGem}}, scrambled) {
  file_.load();
}

void GemHelper::add(int64_t n) {
  addTo(m_iGem, n);
  file_.save();
  notice::OnChangeGem.post();
}

void GemHelper::sub(int64_t n) {
  add(-n);
}

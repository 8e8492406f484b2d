#include "shell/CoveredButtons.h"

#include "engine/ui/Button.h"
#include "engine/ui/TouchGroup.h"

using namespace engine;

namespace {

// Covers buttons on purpose: the fruit ring's shade keeps bets out while a win is doubled.
constexpr const char* kMeant = "Panel_message";

void look(const Node& node, TouchGroup* group, std::string& found) {
  auto* button = dynamic_cast<const Button*>(&node);
  if (group && button && button->isShown() && button->takesTouch()) {
    Vec2 middle{button->size().width / 2, button->size().height / 2};
    const Widget* taker = group->widgetAt(button->toScreenTransform().apply(middle));
    if (taker && taker != button && !taker->isShown() && taker->name() != kMeant)
      found += taker->name() + " lies unseen over " + button->name() + "\n";
  }
  for (const auto& child : node.children()) {
    auto* below = dynamic_cast<TouchGroup*>(child.get());
    look(*child, below ? below : group, found);
  }
}

}  // namespace

std::string coveredButtons(const Node& screen) {
  std::string found;
  look(screen, nullptr, found);
  return found;
}

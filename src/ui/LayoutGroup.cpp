#include "ui/LayoutGroup.h"

#include "core/SoundHelper.h"
#include "engine/ui/Button.h"

using namespace engine;

LayoutGroup* LayoutGroup::create(Widget* layout, const Clicked& clicked) {
  auto* group = make<LayoutGroup>();
  group->root_ = layout;
  group->clicked_ = clicked;
  group->listenTo(layout);
  group->add(layout);
  Size size = layout->size();
  group->setPosition({(kDesignWidth - size.width) / 2, (kDesignHeight - size.height) / 2});
  return group;
}

void LayoutGroup::listenTo(Node* node) {
  if (auto* button = dynamic_cast<Button*>(node)) button->setTouchListener({this, &LayoutGroup::touched});
  for (const auto& child : node->children()) listenTo(child.get());
}

void LayoutGroup::touched(Widget* button, TouchEvent event) {
  if (event != TouchEvent::Ended) return;
  SoundHelper::sharedEngine()->playClick();
  clicked_(button);
}

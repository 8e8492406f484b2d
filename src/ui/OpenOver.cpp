#include "ui/OpenOver.h"

#include "ui/LayoutLayer.h"

using namespace engine;

// Adds up positions instead of using toScreen(): the page may still be growing to its size.
void openOver(LayoutLayer* page, LayoutLayer* dialog) {
  Vec2 corner;
  for (const Node* node = page; node; node = node->parent()) corner = corner - node->position();
  dialog->setPosition(corner);
  page->add(dialog);
}

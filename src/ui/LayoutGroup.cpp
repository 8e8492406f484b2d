#include "ui/LayoutGroup.h"

using namespace engine;

TouchGroup* addCentred(Layer* owner, Widget* root, int touchPriority, int z, int tag) {
  TouchGroup* group = TouchGroup::create();
  group->setTouchPriority(touchPriority);
  group->add(root);
  group->setPosition({(kDesignWidth - root->size().width) / 2, (kDesignHeight - root->size().height) / 2});
  owner->add(group, z, tag);
  return group;
}

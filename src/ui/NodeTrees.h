#pragma once

#include "engine/ui/Widget.h"

// What is done to a whole tree of nodes at a time. Nodes that have no colour and opacity of their own are
// passed through.
namespace nodetrees {

// Every coloured node below starts unseen and ends in full sight.
void fadeIn(engine::Node* node, float seconds);
// Every coloured node below that can still be seen fades away.
void fadeOut(engine::Node* node, float seconds);
// The direct children pop in, each to the scale it has now.
void breakOut(engine::Node* node, float seconds);
// No layer and no widget of the tree takes a touch any more.
void stopAllNodeTouch(engine::Node* node);
// Every button below calls this.
void addAllButtonListener(engine::Node* node, const engine::Widget::TouchListener& listener);

// Every child that carries the tag, however many there are.
void removeAllChildByTag(engine::Node* node, int tag);

}  // namespace nodetrees

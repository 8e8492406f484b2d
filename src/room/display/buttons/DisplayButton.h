#pragma once

#include <string>

#include "engine/scene/Menu.h"

// A button over the sea: a picture, with a caption on its lower edge and a red dot when something waits
// there. It is the menu that CustomButton() makes; its place is the menu's.
namespace DisplayButton {

engine::MenuItem* item(const engine::Menu* button);
void setCaption(engine::Menu* button, const std::string& text);
void setDot(engine::Menu* button, bool on);
// A number in its lower right corner.
void setCount(engine::Menu* button, int count);
// How many there are of it, on a bead at its upper right corner; no bead when there are none.
void setBead(engine::Menu* button, int count);
// The same for what can't be used without one: it is dimmed then.
void setStock(engine::Menu* button, int count);
// Unseen buttons take no touch.
void show(engine::Menu* button, bool shown);

}  // namespace DisplayButton

#pragma once

#include <string>

#include "engine/scene/Menu.h"

// A button over the sea: a picture, with a caption on its lower edge and a red dot when something waits
// there. `button` is the menu that CustomButton() returns; item() is the picture in it.
namespace DisplayButton {

engine::MenuItem* item(const engine::Menu* button);
void setCaption(engine::Menu* button, const std::string& text);
void setDot(engine::Menu* button, bool on);
// Shows a number in the lower right corner of the button.
void setCount(engine::Menu* button, int count);
// Shows how many the player has, on a bead at the upper right corner of the button; no bead for 0.
void setBead(engine::Menu* button, int count);
// The same, and dims the button for 0.
void setStock(engine::Menu* button, int count);
// A hidden button takes no touch.
void show(engine::Menu* button, bool shown);

}  // namespace DisplayButton

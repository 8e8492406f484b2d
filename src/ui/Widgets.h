#pragma once

#include <cstdint>
#include <string>

#include "core/texts/TextTools.h"
#include "engine/ui/Widget.h"

// Small things that most dialogs and pages do with the widgets of their layouts.

// Layouts number their widgets: "Img_Day_{}" and 3 give "Img_Day_3".
std::string numbered(const std::string& name, int number);

// Writes into a label, digits, a button or a text field.
void write(engine::Widget* widget, const std::string& text);
void write(engine::Widget* widget, int64_t number);
// Shows another picture in an image or a button.
void showPicture(engine::Widget* widget, const std::string& picture);
// The same, made smaller where it is wider or higher than `largest` points.
void showPicture(engine::Widget* widget, const std::string& picture, float largest);

// Tabs, and whatever else is chosen one at a time: of "Btn_Tab_0", "Btn_Tab_1" and so on the chosen one shows
// its `dimmed` picture and takes no touch.
//   chooseOne(root(), "Btn_Tab_{}", tab);
void chooseOne(engine::Widget* root, const std::string& name, int chosen);
// Of "Panel_0", "Panel_1" and so on only this one is seen.
void showOne(engine::Widget* root, const std::string& name, int shown);

// Writes a price, in red when the purse holds less. Returns whether it can be paid.
bool showPrice(engine::Widget* label, int64_t price, int64_t purse, engine::Color payable = {255, 255, 255});
// Shows how many there are of a thing. Picture and number are hidden when there are none.
void showCount(engine::Widget* image, engine::Widget* label, int64_t count);
// A button that is grey while it can't be pressed.
void showUsable(engine::Widget* button, bool on);
// A button that is there only while it can be pressed.
void showButton(engine::Widget* button, bool on);
// A red dot at the upper right corner: something waits there.
void showDot(engine::Widget* widget, bool on);

// Makes a widget pulse in a golden light: something can be taken there now.
void showDue(engine::Widget* widget, bool on);

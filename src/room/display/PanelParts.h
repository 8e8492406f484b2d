#pragma once

#include <string>

#include "engine/scene/Sprite.h"
#include "engine/ui/TextLabel.h"

namespace engine {
class DigitLabel;
}

// What the small panels over the sea are put together from.
namespace PanelParts {

engine::TextLabel* addText(engine::Node* panel, const std::string& text, float size, engine::Vec2 place);
// Null when there is no such strip of digits.
engine::DigitLabel* addNumber(engine::Node* panel, int64_t number, engine::Vec2 place, float scale = 1,
                              const char* digits = "Num_GameUILayer_Score.png");
engine::Sprite* addPicture(engine::Node* panel, const std::string& picture, engine::Vec2 place,
                           float scale = 1);
// Makes the panel pop up.
void popUp(engine::Node* panel);

}  // namespace PanelParts

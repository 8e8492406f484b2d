#include "engine/scene/DigitLabel.h"

#include "engine/draw/Painter.h"
#include "engine/scene/DrawnTexts.h"

namespace engine {

DigitLabel* DigitLabel::create(const std::string& text, const std::string& picture, float cellWidth,
                               float cellHeight, char firstCharacter) {
  auto* label = make<DigitLabel>();
  label->setCells(picture, cellWidth, cellHeight, firstCharacter);
  label->setText(text);
  return label;
}

DigitLabel::DigitLabel() {
  setAnchor({0.5f, 0.5f});
}

void DigitLabel::setText(const std::string& text) {
  text_ = text;
  setSize({text_.size() * cell_.width, cell_.height});
}

void DigitLabel::setCells(const std::string& picture, float cellWidth, float cellHeight,
                          char firstCharacter) {
  Picture* found = picture_ ? Pictures::find(picture) : Pictures::findOrPlaceholder(picture);
  if (!found) return;
  picture_ = found;
  cell_ = {cellWidth, cellHeight};
  first_ = static_cast<unsigned char>(firstCharacter);
  setText(text_);
}

void DigitLabel::setCells(const DigitLabel& other) {
  picture_ = other.picture_;
  cell_ = other.cell_;
  first_ = other.first_;
  setText(text_);
}

void DigitLabel::draw(Painter& painter, const Affine& local) {
  if (!picture_ || cell_.width <= 0 || cell_.height <= 0) return;
  int columns = static_cast<int>(picture_->size.width / cell_.width);
  int rows = static_cast<int>(picture_->size.height / cell_.height);
  Rect to = {{}, cell_};
  for (unsigned char character : text_) {
    int cell = character - first_;
    if (cell >= 0 && cell < columns * rows) {
      Rect from = {
          {cell % columns * cell_.width, picture_->size.height - (cell / columns + 1) * cell_.height}, cell_};
      painter.part(*picture_, from, to, local, color(), opacity());
    }
    to.x += cell_.width;
  }
  if (DrawnTexts::isWatched() && !text_.empty() && opacity() > 0)
    DrawnTexts::note(*this, {nullptr, text_, apply(local, Rect({}, size()))});
}

}  // namespace engine

#include "ui/numbers/LabelColor.h"

#include "engine/scene/Label.h"

using namespace engine;

LabelColor* LabelColor::create() {
  return make<LabelColor>();
}

void LabelColor::setLabelInfo(const std::vector<LabelInfo>& pieces) {
  pieces_ = pieces;
  removeAll();
  labels_.clear();
  for (const LabelInfo& piece : pieces_) {
    Label* label = Label::create(piece.text, fontName_, static_cast<float>(fontSize_));
    add(label);
    labels_.push_back(label);
  }
  updateInfo();
}

void LabelColor::setFontName(const std::string& name) {
  fontName_ = name;
  updateInfo();
}

void LabelColor::setFontSize(int size) {
  fontSize_ = size;
  updateInfo();
}

void LabelColor::updateInfo() {
  Size line;
  for (size_t i = 0; i < labels_.size(); ++i) {
    Label* label = labels_[i];
    label->setFont(fontName_);
    label->setFontSize(static_cast<float>(fontSize_));
    label->setColor(pieces_[i].color);
    label->setAnchor({0, 0});
    label->setPosition({line.width, 0});
    line = {line.width + label->size().width, label->size().height};
  }
  setSize(line);
}

#pragma once

#include <string>
#include <vector>

#include "engine/ui/Widget.h"

namespace engine {
class Label;
}

// One piece of a line of several colours.
struct LabelInfo {
  engine::Color color;
  std::string text;
};

// One line of text in pieces of different colours, such as a notice in which a name and an amount stand out.
class LabelColor : public engine::Widget {
 public:
  static LabelColor* create();

  void setLabelInfo(const std::vector<LabelInfo>& pieces);
  void setFontName(const std::string& name);
  void setFontSize(int size);
  void updateInfo();

 protected:
  engine::Vec2 childOrigin() const override { return {}; }

 private:
  std::string fontName_ = "Thonburi";
  int fontSize_ = 30;
  std::vector<LabelInfo> pieces_;
  std::vector<engine::Label*> labels_;
};

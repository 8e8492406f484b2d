#pragma once

#include "engine/ui/TextLabel.h"
#include "engine/ui/Widget.h"
#include "engine/ui/WidgetPicture.h"

namespace engine {

// A picture to tap. It may have a caption, which shrinks to fit. It is touchable from the start.
class Button : public Widget {
 public:
  // An empty name = no picture: a plain place to tap.
  static Button* create(const std::string& picture = "", const std::string& pressed = "",
                        const std::string& disabled = "");
  Button();
  Button* clone() const override { return copied(new Button); }

  // Without a pressed picture the button darkens under the finger; without a disabled one it looks as always.
  void setPicture(const std::string& name);
  void setPressedPicture(const std::string& name) { pressedPicture_.set(name); }
  void setDisabledPicture(const std::string& name) { disabledPicture_.set(name); }
  void setMiddle(const Rect& middle);
  void setBorder(float sides, float ends);

  void setTitle(const std::string& text);
  std::string title() const;
  void setTitleSize(float points);
  void setTitleColor(Color color);
  void setTitleOutline(Color color);

  std::string shownPicture() const override;
  std::string shownText() const override { return title(); }

 protected:
  void copyTo(Widget& copy) const override;
  void draw(Painter& painter, const Affine& local) override;

 private:
  const WidgetPicture& look() const;
  TextLabel& titleLabel();

  WidgetPicture picture_;
  WidgetPicture pressedPicture_;
  WidgetPicture disabledPicture_;
  Ref<TextLabel> title_;  // made when first needed
};

}  // namespace engine

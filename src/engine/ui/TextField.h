#pragma once

#include "engine/scene/Label.h"
#include "engine/ui/Widget.h"

namespace engine {

enum class TextFieldEvent {
  Attached,  // the keyboard is open
  Detached,  // the keyboard is closed again
  Inserted,
  Deleted,
};

// A line that the player writes: a name, a gift code, a phone number. A tap on the field opens the keyboard,
// and a tap beside all widgets closes it. It is touchable from the start.
class TextField : public Widget {
 public:
  using Listener = Handler<TextField*, TextFieldEvent>;
  static constexpr float kFontSize = 20;

  static TextField* create(const std::string& hint = "", float fontSize = kFontSize);
  TextField();
  TextField* clone() const override { return copied(new TextField); }

  void setListener(const Listener& listener) { listener_ = listener; }
  // Opening the keyboard here closes another field's, unless that one's listener opens it again on Detached.
  // Closing a keyboard that isn't open sends no event.
  void openKeyboard();
  void closeKeyboard();
  bool hasKeyboard() const;

  void setText(const std::string& text);
  const std::string& text() const { return text_; }
  // Shows while there is no text.
  void setHint(const std::string& hint);
  const std::string& hint() const { return hint_; }
  void setFontSize(float points);
  void setAlign(AlignX align) { align_ = align; }
  void setLongest(int characters) { longest_ = characters; }  // 0 = any length
  void setSecret(bool secret);                                // shows stars

  std::string shownText() const override { return text_.empty() ? hint_ : text_; }
  void leave() override;

 protected:
  void copyTo(Widget& copy) const override;
  void tapped() override { openKeyboard(); }
  void draw(Painter& painter, const Affine& local) override;

 private:
  friend class TextInput;
  void insert(const std::string& text);
  void eraseLast();
  void showText();

  Listener listener_;
  Ref<Label> label_;
  std::string text_;
  std::string hint_;
  AlignX align_ = AlignX::Left;
  int longest_ = 0;
  bool secret_ = false;
};

}  // namespace engine

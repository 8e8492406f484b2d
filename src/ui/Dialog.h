#pragma once

#include "ui/LayoutLayer.h"

// A window over the game: it pops in, may dim the screen behind it, and blocks every touch below it.
//
//   void FlagDialog::enter() {
//     Dialog::enter();
//     setJsonFile("FlagDialog.json");
//     root()->get<TextLabel>("Label_Name")->setText(name_);
//     display(true);
//   }
//   void FlagDialog::clicked(Widget* button) {
//     if (button->name() == "Btn_Close") destroy();
//   }
//
// Whoever opens a dialog makes it with create() and adds it to his layer.
class Dialog : public LayoutLayer {
 public:
  // An empty name makes an empty layout. False when it can't be read: the dialog closes at once.
  bool setJsonFile(const std::string& name, int z = 0, int tag = 0);
  // Where the dialog stands among its siblings from its entering on; only numbers above 0 count.
  void setInitalZOlder(int z);

  virtual void display(bool shadow);
  // Closes; a dialog that is closing already goes on with it.
  virtual void destroy();
  // The dimmed backdrop, one below the dialog. It goes with the dialog.
  void addShadow();
  void removeShadow();

  bool touchBegan(const engine::Touch&) override { return true; }
  void enter() override;
  void leave() override;

 protected:
  void popIn(float scale);
  // Answers whether the dialog was still open. From now on it takes no touch.
  bool beginClosing();

 private:
  engine::Weak<engine::Node> shadow_;
  int initialZ_ = 100;
  bool closing_ = false;
};

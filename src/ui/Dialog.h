#pragma once

#include "ui/LayoutLayer.h"

// A window over the game: it pops in, dims the screen behind it, and blocks every touch below it. To open
// one, make it with create(), tell it what to show, and add it to your layer. A complete dialog:
//
//   // The player's titles: what each pays, and a way to show them to friends.
//   class HonorDialog : public Dialog {
//    public:
//     static HonorDialog* create() { return engine::make<HonorDialog>(); }
//     void setScore(int64_t score) { score_ = score; }
//
//     HonorDialog() : Dialog("HonorDialog.json") {
//       on("Btn_Share", &HonorDialog::share);
//       on("Btn_Title_{}", &HonorDialog::choose);  // Btn_Title_0, Btn_Title_1, ...
//     }
//
//    private:
//     void fill() override {
//       write(get("Label_Score"), score_);
//       chooseOne(root(), "Btn_Title_{}", title_);
//     }
//     void share() { ... }
//     void choose(int title) {
//       title_ = title;
//       fill();
//     }
//
//     int64_t score_ = 0;
//     int title_ = 0;
//   };
//
// "Btn_Close" is its cross: it closes the dialog, and so does the phone's back key, which presses it. Where
// the cross has another name, closeBy() says so. Every button plays a click. Widgets.h has more for fill();
// LayoutLayer.h describes on() and setRows(). A name that the layout lacks, or a button without an operation,
// is logged as an error when the dialog opens.
class Dialog : public LayoutLayer {
 public:
  // Without a name the layout is empty, and its origin is the middle of the screen.
  explicit Dialog(const std::string& layout = "") : LayoutLayer(layout) {}

  // The dialog's z-order among its siblings, once it has entered; 0 and less are ignored. Of several dialogs
  // with the same z-order the newest is on top, with its backdrop over the others.
  void setInitalZOlder(int z);

  // Plays the opening animation. enter() calls it once the dialog is filled.
  virtual void display(bool shadow);
  void destroy() override;
  // Adds the dark backdrop right below the dialog. It disappears with the dialog.
  void addShadow();
  void removeShadow();

  bool touchBegan(const engine::Touch&) override { return true; }
  // The back key presses the cross. Without a cross, or while it can't be pressed, the dialog stays open, and
  // what is below it doesn't hear the key.
  void keyPressed(engine::Key key) override;
  void enter() override;
  void leave() override;

 protected:
  // For the constructor: names the cross if it isn't "Btn_Close", and what it does if that is more than
  // closing.
  void closeBy(const std::string& button) { closeBy(button, &Dialog::destroy); }
  template <class T>
  void closeBy(const std::string& button, void (T::*operation)()) {
    cross_ = button;
    LayoutLayer::on(button, operation);
  }
  // A button that only closes the dialog counts as its cross: `on("Btn_Exit", &RankDialog::destroy)`.
  using LayoutLayer::on;
  void on(const std::string& button, void (Dialog::*close)()) { closeBy(button, close); }
  // With false, the dialog doesn't dim the screen behind it.
  void setDims(bool dims) { dims_ = dims; }
  bool isInTheWay() const override { return true; }
  void popIn(float scale);

 private:
  std::string cross_ = LayoutGroup::kCloseButton;
  engine::Weak<engine::Node> shadow_;
  int initialZ_ = 100;
  bool dims_ = true;
};

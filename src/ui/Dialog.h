#pragma once

#include "ui/LayoutLayer.h"

// A window over the game: it pops in, dims the screen behind it, and blocks every touch below it. Whoever
// opens one makes it with create(), tells it what it has to show, and adds it to his layer. This is all of
// one:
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
// the cross has another name, closeBy() says so. Every button clicks. Widgets.h has more for fill(); on() and
// setRows() are told of in LayoutLayer.h. A name that the layout lacks, and a button that nobody answers, is
// an error line at opening.
class Dialog : public LayoutLayer {
 public:
  // Without a name the layout is an empty one, whose widgets count from the middle of the screen.
  explicit Dialog(const std::string& layout = "") : LayoutLayer(layout) {}

  // Where the dialog stands among its siblings from its entering on; only numbers above 0 count. Of those
  // with the same number the latest stands highest, and its backdrop over the others.
  void setInitalZOlder(int z);

  // How the dialog opens; entering calls it when the dialog is filled.
  virtual void display(bool shadow);
  void destroy() override;
  // The dimmed backdrop, one below the dialog. It goes with the dialog.
  void addShadow();
  void removeShadow();

  bool touchBegan(const engine::Touch&) override { return true; }
  // Back presses the cross. Where there is none, or it can't be pressed now, the dialog stays, and so does
  // what is below it.
  void keyPressed(engine::Key key) override;
  void enter() override;
  void leave() override;

 protected:
  // For the constructor: the cross, where it isn't "Btn_Close"; and what it does, where that is more than to
  // close.
  void closeBy(const std::string& button) { closeBy(button, &Dialog::destroy); }
  template <class T>
  void closeBy(const std::string& button, void (T::*operation)()) {
    cross_ = button;
    LayoutLayer::on(button, operation);
  }
  // A button that does nothing but close is the cross, too: `on("Btn_Exit", &RankDialog::destroy)`.
  using LayoutLayer::on;
  void on(const std::string& button, void (Dialog::*close)()) { closeBy(button, close); }
  // For dialogs that leave the screen behind them as bright as it is.
  void setDims(bool dims) { dims_ = dims; }
  bool isInTheWay() const override { return true; }
  void popIn(float scale);

 private:
  std::string cross_ = LayoutGroup::kCloseButton;
  engine::Weak<engine::Node> shadow_;
  int initialZ_ = 100;
  bool dims_ = true;
};

#pragma once

#include <string>
#include <vector>

#include "core/texts/FileString.h"
#include "ui/Dialog.h"

namespace engine {
class MenuItem;
}

// The game's one message box, with OK or with OK and Cancel, above everything else; and its short notice, the
// toast, which disappears by itself and lets touches through. Both are added to the running scene, not to the
// layer that opens them. Texts may be in the tables' encoding or in UTF-8.
//
//   PopDialog::say(kSavedText);
//   PopDialog::createOkAndCancel(FileString::getStringByID(kLeaveText), {this, &RoomLayer::leaveConfirmed});
class PopDialog : public Dialog {
 public:
  static constexpr int kTouchPriority = -1280;
  static constexpr engine::Color kTextColor = {0, 95, 135};

  // Called with the pressed menu item when the box begins to close, unless the handler's object is gone.
  using Answer = engine::Handler<engine::Node*>;

  // Null when there is no scene to show them on.
  static PopDialog* createOk(const std::string& text, const Answer& ok = {});
  // With `swap`, OK stands to the right of Cancel.
  static PopDialog* createOkAndCancel(const std::string& text, const Answer& ok, const Answer& cancel = {},
                                      bool swap = false);
  // Shows a toast, after closing every open box and toast.
  static PopDialog* createSimpleMsg(const std::string& text);
  // Shows a toast with a text of the tables, by its number.
  static void say(int text) { createSimpleMsg(FileString::getStringByID(text)); }
  static void say(int text, std::initializer_list<FileString::Value> values) {
    createSimpleMsg(FileString::getStringByID(text, values));
  }

  static void RemovePopDialog();  // toasts included
  static bool isHavePopDialog();
  static std::vector<PopDialog*> boxesOn(const engine::Node* scene);

  using Dialog::display;
  virtual void display(float scale, bool shadow);
  // The back key presses Cancel, or OK when there is no Cancel.
  void keyPressed(engine::Key key) override;
  // Shrinks away, faster than destroy().
  void close();
  void enter() override;

  // --- Nothing in the game calls these (ui/unused/SpareTools.cpp) ---

  static void RemoveSimpleMsg();
  // Changes the text of a box that is open.
  void SetMessage(const std::string& text);
  void SetBtnMove(bool swap);  // OK and Cancel change places
  void delayDisplay();         // the toast stays for its full time again
  void parentOnEnter() { Dialog::enter(); }
  void show();  // grows from nothing, a little faster than display()

 protected:
  void registerTouches() override;
  bool isInTheWay() const override { return !toast_; }

  virtual void DialogConfirm(engine::Node* item);
  virtual void DialogCancel(engine::Node* item);

 private:
  PopDialog();
  PopDialog* showOn(engine::Node* scene);
  void addPanel(float scale);
  void addMessage(const std::string& text);
  void addButton(const std::string& picture, int text, engine::Vec2 place, const Answer& pressed, int tag);
  void answer(const Answer& answer, engine::Node* item);
  void simpleMsg();
  void fadeAway();

  static constexpr int kMessageTag = 11;

  Answer ok_;
  Answer cancel_;
  engine::Weak<engine::MenuItem> back_;  // the button that the back key presses
  bool toast_ = false;
  std::string toastText_;
  bool swap_ = false;
};

#pragma once

#include <string>
#include <vector>

#include "core/texts/FileString.h"
#include "ui/Dialog.h"

namespace engine {
class MenuItem;
}

// The game's one message box, with OK or with OK and Cancel, above everything else; and its short notice, the
// toast, which goes by itself and lets touches through. Both hang in the running scene, not in the layer that
// opens them. Texts may be in the tables' encoding or in UTF-8.
//
//   PopDialog::say(kSavedText);
//   PopDialog::createOkAndCancel(FileString::getStringByID(kLeaveText), {this, &RoomLayer::leaveConfirmed});
class PopDialog : public Dialog {
 public:
  static constexpr int kTouchPriority = -1280;
  static constexpr engine::Color kTextColor = {0, 95, 135};

  // What a button does. The box has clicked and is closing when it is called with the pressed menu item; its
  // object may be gone by then.
  using Answer = engine::Handler<engine::Node*>;

  // Null when there is no scene to show them on.
  static PopDialog* createOk(const std::string& text, const Answer& ok = {});
  // Swapped, OK stands to the right of Cancel.
  static PopDialog* createOkAndCancel(const std::string& text, const Answer& ok, const Answer& cancel = {},
                                      bool swap = false);
  // A toast. It closes every open box and toast first.
  static PopDialog* createSimpleMsg(const std::string& text);
  // One with a text of the tables, by its number.
  static void say(int text) { createSimpleMsg(FileString::getStringByID(text)); }
  static void say(int text, std::initializer_list<FileString::Value> values) {
    createSimpleMsg(FileString::getStringByID(text, values));
  }

  static void RemovePopDialog();  // toasts included
  static bool isHavePopDialog();
  static std::vector<PopDialog*> boxesOn(const engine::Node* scene);

  using Dialog::display;
  virtual void display(float scale, bool shadow);
  // Back is Cancel, or OK where there is nothing to cancel.
  void keyPressed(engine::Key key) override;
  // Shrinks away, faster than destroy().
  void close();
  void enter() override;

  // --- Nothing in the game calls these (ui/unused/SpareTools.cpp) ---

  static void RemoveSimpleMsg();
  // Another text in a box that is open.
  void SetMessage(const std::string& text);
  void SetBtnMove(bool swap);  // OK and Cancel change places
  void delayDisplay();         // a toast begins anew, for as long again
  void parentOnEnter() { Dialog::enter(); }
  void show();  // opens a little faster, from nothing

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

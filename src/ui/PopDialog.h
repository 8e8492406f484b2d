#pragma once

#include <string>
#include <vector>

#include "ui/Dialog.h"

namespace engine {
class Label;
class Menu;
}  // namespace engine

// The game's one message box, with OK or with OK and Cancel, above everything else; and its short notice, the
// toast, which goes by itself and lets touches through. Both hang in the running scene, not in the layer that
// opens them. Texts may be in the tables' encoding or in UTF-8.
//
// The handlers that a caller gives must close the box; RemovePopDialog() does.
class PopDialog : public Dialog {
 public:
  using Answer = engine::Handler<engine::Node*>;  // gets the pressed menu item

  // Null when there is no scene to show them on.
  static PopDialog* createOk(const std::string& text, const Answer& ok);
  static PopDialog* createOkAndCancel(const std::string& text, const Answer& ok);  // Cancel closes the box
  static PopDialog* createOkAndCancel(const std::string& text, const Answer& ok, const Answer& cancel,
                                      bool swap = false);
  // Closes every open box and toast first.
  static PopDialog* createSimpleMsg(const std::string& text);

  static void RemovePopDialog();  // toasts included
  static void RemoveSimpleMsg();
  static bool isHavePopDialog();
  static std::vector<PopDialog*> boxesOn(const engine::Node* scene);

  virtual void DialogConfirm(engine::Node* sender);
  virtual void DialogCancel(engine::Node* sender);

  using Dialog::display;
  virtual void display(float scale, bool shadow);
  void show();
  void close();

  void enter() override;

 protected:
  void registerTouches() override;

 private:
  bool showOn(engine::Node* scene);
  void SetMessage(const std::string& text, const Answer& ok, const Answer& cancel);
  void SetMultiRowInfo();
  void layOutToast();
  engine::Menu* addButton(const std::string& picture, engine::Vec2 place, const Answer& answer, int tag);
  engine::Label* addLabel(float size, engine::Size box, engine::Vec2 place);
  void fadeAway() { fadeOut(this, 0.5f); }

  std::string message_;
  bool toast_ = false;
  bool swap_ = false;  // OK and Cancel change places
};

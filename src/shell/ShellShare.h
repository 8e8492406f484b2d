#pragma once

#include <string>

#include "ui/Dialog.h"

// In the place of a phone's sharing: puts an invitation into the clipboard, and tells the player to paste it
// where his friends read. Whoever closes it with its cross has shared nothing.
class ShellShare : public Dialog {
 public:
  // The command that wants to share; `picture` is the path of a file, or empty for the game's own picture.
  static void ask(int command, const std::string& picture);
  ShellShare();

  void destroy() override;

 private:
  void fill() override;
  void share();

  int command_ = 0;
  std::string picture_;
  bool isShared_ = false;
};

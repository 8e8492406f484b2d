#pragma once

#include <string>

namespace engine {

class TextField;

// The keyboard. One text field at a time has it; the shell and scripts type into that one.
class TextInput {
 public:
  // UTF-8, as much as has been typed at once. Without an open keyboard it goes nowhere.
  static void type(const std::string& text);
  // Takes away the last character.
  static void erase();
  // The player closes the keyboard.
  static void close();

  static bool isOpen();
  static TextField* field();

 private:
  friend class TextField;
  static void setField(TextField* field);
};

}  // namespace engine

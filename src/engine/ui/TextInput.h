#pragma once

#include <string>

namespace engine {

class TextField;

// The keyboard. One text field at a time has it; the shell and scripts type into that one.
class TextInput {
 public:
  // Types one or more characters, in UTF-8, into the field. Does nothing without an open keyboard.
  static void type(const std::string& text);
  // Takes away the last character.
  static void erase();
  static void close();

  static bool isOpen();
  static TextField* field();

 private:
  friend class TextField;
  static void setField(TextField* field);
};

}  // namespace engine

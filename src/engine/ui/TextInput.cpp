#include "engine/ui/TextInput.h"

#include <SDL.h>

#include "engine/ui/TextField.h"

namespace engine {
namespace {

Weak<TextField> current;

// SDL shows a phone's keyboard, and reports typed texts on a desktop, only between these two calls.
void showKeyboard(bool shown) {
  if (!SDL_WasInit(SDL_INIT_VIDEO)) return;
  if (shown) {
    SDL_StartTextInput();
  } else {
    SDL_StopTextInput();
  }
}

}  // namespace

void TextInput::type(const std::string& text) {
  if (TextField* field = current.get()) field->insert(text);
}

void TextInput::erase() {
  if (TextField* field = current.get()) field->eraseLast();
}

void TextInput::close() {
  if (TextField* field = current.get()) field->closeKeyboard();
}

bool TextInput::isOpen() {
  return field() != nullptr;
}

TextField* TextInput::field() {
  return current.get();
}

void TextInput::setField(TextField* field) {
  current = field;
  showKeyboard(field != nullptr);
}

}  // namespace engine

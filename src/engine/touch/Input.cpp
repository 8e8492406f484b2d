#include "engine/touch/Input.h"

#include <SDL_events.h>
#include <SDL_video.h>

#include "engine/draw/Window.h"
#include "engine/scene/Director.h"
#include "engine/ui/TextInput.h"

namespace engine {
namespace {

constexpr int kMouse = -1;  // the finger that the mouse stands for

Vec2 onDesign(float x, float y) {
  return {x * kDesignWidth, (1 - y) * kDesignHeight};
}

Vec2 mousePoint(Uint32 window, int x, int y) {
  int width = 1;
  int height = 1;
  SDL_GetWindowSize(SDL_GetWindowFromID(window), &width, &height);
  return onDesign(static_cast<float>(x) / width, static_cast<float>(y) / height);
}

// While the player writes in a text field, some keys are meant for it.
bool isForTheText(SDL_Keycode key) {
  if (!TextInput::isOpen()) return false;
  if (key == SDLK_BACKSPACE) {
    TextInput::erase();
  } else if (key == SDLK_RETURN || key == SDLK_KP_ENTER || key == SDLK_ESCAPE || key == SDLK_AC_BACK) {
    TextInput::close();
  } else {
    return false;
  }
  return true;
}

void pressKey(SDL_Keycode key) {
  if (key == SDLK_ESCAPE || key == SDLK_AC_BACK) Director::pressKey(Key::Back);
  if (key == SDLK_MENU || key == SDLK_F1) Director::pressKey(Key::Menu);
}

}  // namespace

bool Input::deliver() {
  bool stays = true;
  SDL_Event event;
  while (SDL_PollEvent(&event)) {
    switch (event.type) {
      case SDL_QUIT:
      case SDL_APP_TERMINATING:
        stays = false;
        break;
      case SDL_WINDOWEVENT:
        if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) Window::setFocus(false);
        if (event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED) Window::setFocus(true);
        break;
      case SDL_RENDER_DEVICE_RESET:
        Window::renew();
        break;
      case SDL_KEYDOWN:
        if (!isForTheText(event.key.keysym.sym) && !event.key.repeat) pressKey(event.key.keysym.sym);
        break;
      case SDL_TEXTINPUT:
        TextInput::type(event.text.text);
        break;
      case SDL_MOUSEBUTTONDOWN:
        if (event.button.button == SDL_BUTTON_LEFT && event.button.which != SDL_TOUCH_MOUSEID) {
          Touches::press(kMouse, mousePoint(event.button.windowID, event.button.x, event.button.y));
        }
        break;
      case SDL_MOUSEMOTION:
        if ((event.motion.state & SDL_BUTTON_LMASK) && event.motion.which != SDL_TOUCH_MOUSEID) {
          Touches::move(kMouse, mousePoint(event.motion.windowID, event.motion.x, event.motion.y));
        }
        break;
      case SDL_MOUSEBUTTONUP:
        if (event.button.button == SDL_BUTTON_LEFT && event.button.which != SDL_TOUCH_MOUSEID) {
          Touches::release(kMouse, mousePoint(event.button.windowID, event.button.x, event.button.y));
        }
        break;
      case SDL_FINGERDOWN:
        Touches::press(static_cast<int>(event.tfinger.fingerId), onDesign(event.tfinger.x, event.tfinger.y));
        break;
      case SDL_FINGERMOTION:
        Touches::move(static_cast<int>(event.tfinger.fingerId), onDesign(event.tfinger.x, event.tfinger.y));
        break;
      case SDL_FINGERUP:
        Touches::release(static_cast<int>(event.tfinger.fingerId),
                         onDesign(event.tfinger.x, event.tfinger.y));
        break;
    }
  }
  // A phone hides its keyboard by itself when the player presses "back".
  if (TextInput::isOpen() && !SDL_IsTextInputActive()) TextInput::close();
  return stays;
}

}  // namespace engine

#include "engine/touch/Input.h"

#include <SDL_events.h>
#include <SDL_keyboard.h>
#include <SDL_video.h>

#include "engine/EmptyStage.h"
#include "engine/scene/Layer.h"
#include "engine/ui/TextField.h"
#include "support/Screen.h"

using namespace engine;

namespace {

// Remembers where it was touched last, and which key was pressed.
struct Hearer : Layer {
  bool touchBegan(const Touch& touch) override {
    place = touch.position;
    return true;
  }
  void keyPressed(Key pressed) override { key = pressed; }

  Vec2 place;
  std::optional<Key> key;
};

class InputTest : public Screen {
 protected:
  InputTest() {
    hearer_->setTouchEnabled(true);
    hearer_->setKeysEnabled(true);
    openStage()->add(hearer_.get());
    Input::deliver();  // the events of the window's opening
  }

  static bool happens(SDL_Event event) {
    SDL_PushEvent(&event);
    bool stays = Input::deliver();
    stepFrames(1);
    return stays;
  }
  static bool press(SDL_Keycode key) {
    SDL_Event event{.type = SDL_KEYDOWN};
    event.key.keysym.sym = key;
    return happens(event);
  }

  Ref<Hearer> hearer_ = new Hearer;
};

}  // namespace

TEST_F(InputTest, MouseAndFingerTouchWhatLiesBelowThem) {
  SDL_Event mouse{.type = SDL_MOUSEBUTTONDOWN};
  mouse.button.windowID = SDL_GetWindowID(Window::handle());
  mouse.button.button = SDL_BUTTON_LEFT;
  mouse.button.x = 284;
  mouse.button.y = 160;
  happens(mouse);
  EXPECT_EQ(hearer_->place, Vec2(284, 480));
  SDL_Event finger{.type = SDL_FINGERDOWN};
  finger.tfinger.x = 0.75f;
  finger.tfinger.y = 0.5f;
  happens(finger);
  EXPECT_EQ(hearer_->place, Vec2(852, 320));
  mouse.button.which = SDL_TOUCH_MOUSEID;  // SDL reports the finger again, as a mouse
  happens(mouse);
  EXPECT_EQ(hearer_->place, Vec2(852, 320));
}

TEST_F(InputTest, BackIsTheTextFieldsWhileThePlayerWrites) {
  Ref<TextField> field = TextField::create("", 20);
  hearer_->add(field.get());
  for (SDL_Keycode key : {SDLK_ESCAPE, SDLK_AC_BACK}) {
    field->openKeyboard();
    press(key);
    EXPECT_FALSE(field->hasKeyboard());
    EXPECT_EQ(hearer_->key, std::nullopt);
    press(key);
    EXPECT_EQ(std::exchange(hearer_->key, std::nullopt), Key::Back);
  }
  field->openKeyboard();
  SDL_StopTextInput();  // as a phone does when the player puts its keyboard away
  Input::deliver();
  EXPECT_FALSE(field->hasKeyboard());
}

TEST_F(InputTest, TheGameEndsWhenThePlayerOrThePhoneWantsIt) {
  EXPECT_TRUE(press(SDLK_a));
  EXPECT_FALSE(happens({.type = SDL_QUIT}));
  EXPECT_FALSE(happens({.type = SDL_APP_TERMINATING}));
}

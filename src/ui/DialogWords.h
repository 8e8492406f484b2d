#pragma once

#include "core/ScriptWords.h"
#include "engine/scene/Director.h"
#include "server/FishesManageServer.h"
#include "server/player/UserScoreHelper.h"

// Script words that open a dialog over everything on the screen, as the buttons of a room do:
//
//   DialogWords::open<RankDialog>("RankDialog");
//   DialogWords::open("TimeBagReward", &TimeBagReward::SetRoom);      // `open TimeBagReward 1`
//   DialogWords::openWithGold("RaffleDialog", &RaffleDialog::SetUserScore);
//
// Each feature calls these where it registers itself; app/PlayerFeatures.cpp lists those places.
namespace DialogWords {

inline engine::Node* onTop(engine::Node* dialog) {
  engine::Director::runningScene()->add(dialog);
  return dialog;
}

template <class T>
void open(const char* name) {
  ScriptWords::open(name, [](const ScriptValues&) { return onTop(T::create()); });
}

// The first number of the script line is handed to `tell`.
template <class T>
void open(const char* name, void (T::*tell)(int)) {
  ScriptWords::open(name, [tell](const ScriptValues& values) {
    T* dialog = T::create();
    (dialog->*tell)(static_cast<int>(values.number(0)));
    return onTop(dialog);
  });
}

// The same, but `tell` gets the player's gold.
template <class T>
void openWithGold(const char* name, void (T::*tell)(int64_t)) {
  ScriptWords::open(name, [tell](const ScriptValues&) {
    T* dialog = T::create();
    (dialog->*tell)(ownGold());
    return onTop(dialog);
  });
}

}  // namespace DialogWords

#pragma once

#include "core/Notice.h"
#include "engine/base/Geometry.h"

// Notices that several places post.
namespace notice {

inline Notice<> BackGame;   // the game came back to the foreground; also once at the start
inline Notice<> SIGNERROR;  // the player's gold or medals were changed from outside
// The lobby turns to another page; the open one leaves, and says when it has.
inline Notice<> SelectPage;
inline Notice<> SelectPageFinish;
inline Notice<> CloseShop;         // a page of the store has closed
inline Notice<> ExitSmallGame;     // a mini-game over the lobby is closed
inline Notice<int> PayAddScore;    // a purchase was granted; how much of it
inline Notice<> OnChangeGem;       // the player has more gems, or fewer
inline Notice<> ShowNextDialog;    // a dialog has closed; the lobby may have another one to show
inline Notice<> GetFreeScoreOver;  // relief was taken: the room no longer holds it out
// The screen darkens around the place where the player's cannon stands.
inline Notice<engine::Vec2> ShowGunShadow;

}  // namespace notice

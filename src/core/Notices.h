#pragma once

#include "core/Notice.h"
#include "engine/base/Geometry.h"

// Notices that several places post.
namespace notice {

inline Notice<> BackGame;   // the game came to the foreground, or the login page has opened
inline Notice<> SIGNERROR;  // a signed value of the player's, such as his gold, was changed from outside
// The lobby turns to another page: the open page leaves, and posts SelectPageFinish when it has.
inline Notice<> SelectPage;
inline Notice<> SelectPageFinish;
inline Notice<> CloseShop;         // a page of the store has closed
inline Notice<> ExitSmallGame;     // a mini-game over the lobby is closed
inline Notice<int> PayAddScore;    // a purchase was granted; the gold that it gave
inline Notice<> OnChangeGem;       // the player has more gems, or fewer
inline Notice<> ShowNextDialog;    // a dialog has closed; the lobby may have another one to show
inline Notice<> GetFreeScoreOver;  // relief was taken: the room no longer offers it
// The screen darkens around the place where the player's cannon stands.
inline Notice<engine::Vec2> ShowGunShadow;

}  // namespace notice

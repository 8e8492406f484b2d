#pragma once

#include "core/Notice.h"
#include "engine/base/Geometry.h"

// Notices that several places post.
namespace notice {

inline Notice<> BackGame;   // the game came back to the foreground; also once at the start
inline Notice<> SIGNERROR;  // the player's gold or medals were changed from outside
// Something can be fetched or has been: the red dots in the room and those in the lobby look anew.
inline Notice<> UpdateHint;
inline Notice<> UpdateSelectSceneHint;
inline Notice<int> PayAddScore;  // a purchase was granted; how much of it
// The screen darkens around the place where the player's cannon stands.
inline Notice<engine::Vec2> ShowGunShadow;

}  // namespace notice

#pragma once

// The switches for music and effects, on whatever page they stand: they act at once and are kept.
namespace SoundSwitches {

// Lobby and rooms have music of their own.
void setMusic(bool on, bool inRoom);
void setEffects(bool on);

}  // namespace SoundSwitches

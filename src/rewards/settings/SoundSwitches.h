#pragma once

// The switches for music and effects, on whatever page they stand: they act at once and are kept.
namespace SoundSwitches {

// `inRoom`: the lobby and the rooms have different music.
void setMusic(bool on, bool inRoom);
void setEffects(bool on);

}  // namespace SoundSwitches

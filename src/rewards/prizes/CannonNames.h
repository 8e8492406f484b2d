#pragma once

#include <string>

// The name that the player sees for a kind of cannon, from 0 on.
std::string GetBossGunNameText(int kind);

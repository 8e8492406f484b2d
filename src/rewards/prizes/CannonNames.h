#pragma once

#include <string>

// What the player calls the cannon of that kind, from 0 on, wherever he sees it.
std::string GetBossGunNameText(int kind);

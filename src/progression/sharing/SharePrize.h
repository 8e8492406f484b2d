#pragma once

#include <string>

// What every page that shares the game does when the phone has answered.
namespace SharePrize {

constexpr const char* kShared = "1";

// Tells the player how it went, and pays the share if it still counts today. Returns the gold that it paid.
int answered(int command, const std::string& text);

}  // namespace SharePrize

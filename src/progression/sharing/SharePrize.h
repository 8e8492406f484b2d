#pragma once

#include <string>

// What every page that shares the game does when the phone has answered.
namespace SharePrize {

constexpr const char* kShared = "1";

// Says how it went, and pays a share that still counts today. Answers how much gold it paid.
int answered(int command, const std::string& text);

}  // namespace SharePrize

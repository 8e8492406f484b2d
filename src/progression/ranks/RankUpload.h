#pragma once

#include <string>

// The two boards of the rank service.
enum class RankBoard { kFeat = 1, kMedal = 2 };

// The request that would tell the rank service the player's points. Empty when the device has no name.
std::string rankUpload(RankBoard board, const std::string& device, int points);

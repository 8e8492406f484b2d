#pragma once

#include "activities/rankboard/RankList.h"

// Nothing in the game calls this. It is for the event with phones as prizes: the keys in the answers of its
// rank service.
inline constexpr int kYarvelPointsText = 2771;
inline constexpr RankKeys kYarvelKeys = {"rank", "extendOne", "integral", "integral", kYarvelPointsText};
inline constexpr int kYarvelRankRequest = 100;

#pragma once

// The words by which scripts open the dialogs in which a player collects what he has won, and bring about
// what they pay.
namespace RewardWords {

void registerAll();

}  // namespace RewardWords

#pragma once

#include <array>
#include <cstdint>

#include "core/saved/StateFile.h"
#include "engine/base/Object.h"

namespace FishSpace {
class FishBase;
}

// The player's nine honor titles, which are only shown and bring nothing. Six are earned by catches, wins and
// matches. Nobody gets the other three yet: one is for ranks, one is secret, and the first is for a player
// who holds all others. A title is held for a month.
class HonorHelper : public engine::Object {
 public:
  static constexpr int kTitles = 9;
  static constexpr int kRankBoards = 2;
  enum Title {
    kAllTitles = 0,
    kFishRank = 1,
    kFourSea = 2,
    kSecret = 3,
    kZhuanPan = 4,
    kRichMan = 5,
    kFireSurprise = 6,
    kCatchFish = 7,
    kMatchRank = 8,
  };
  enum Status : int32_t { kNotHeld = 0, kNew = 1, kLookedAt = 2 };

  static HonorHelper* share();

  // What counts toward the titles.
  void fishCaught(const FishSpace::FishBase& fish);
  void CheckFourSea(int n);
  void CheckRichMan(int win);
  void CheckCatchFish(int n);
  void CheckMatchRank(int n);
  void CheckFireSurprise(int win);
  void CheckZhuanPan();

  // Takes back the titles whose month is over.
  void UpdateHonor(float dt);

  // --- Nothing in the game calls these (progression/unused/SpareTitles.cpp) ---

  void CheckFishRank(int rank);
  void CheckAllHonor();
  // How far the player is with a title that counts something; `need` is 0 for the others.
  struct Progress {
    int done = 0;
    int need = 0;
  };
  Progress progressOf(int title) const;
  // A Status.
  int GetBtnStatus(int title) const;
  void SetBtnStatus(int title, int state);
  void SetBtnTime(int title, int time);
  // For how many more days the player holds a title.
  int GetBtnLeaveTime(int title) const;
  int GetHonorRank(int board) const;
  int GetHonorRankScore(int board) const;
  // Keeps a rank on a board, and the score it was reached with, if it is the best so far.
  void SetHonorRank(int board, int rank, int score);

 private:
  // What earns a title.
  static constexpr int32_t kFourSeaFish = 100;
  static constexpr int32_t kRichManGold = 100000000;
  static constexpr int32_t kSurprisingWin = 10000000;  // gold won with one net
  static constexpr int32_t kCaughtFish = 10000;
  static constexpr int32_t kMatches = 100;

  HonorHelper();
  void grant(int title);
  void count(int title, int32_t& counter, int n, int32_t need);

  int32_t m_iFourSea = 0;
  int32_t m_iRichMan = 0;
  int32_t m_iCatchFish = 0;
  int32_t m_iMatchRank = 0;
  std::array<int32_t, kTitles> m_iStatus{};
  std::array<int32_t, kTitles> m_iHonorTime{};  // when each title was granted
  std::array<int32_t, kRankBoards> m_iHonorRank{};
  std::array<int32_t, kRankBoards> m_iHonorRankScore{};
  StateFile file_;
};

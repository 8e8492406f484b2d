// Plays the casino's tables with one unchanging bet each, as fast as it goes, and prints what they give back.

#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <array>
#include <chrono>
#include <cstdio>
#include <cstdlib>
#include <filesystem>
#include <functional>
#include <limits>
#include <memory>
#include <numeric>
#include <string>
#include <vector>

#include "GameView/SmallGame/animals/AnimalGameLogic.h"
#include "GameView/SmallGame/car/SuperCarGameLogic.h"
#include "GameView/SmallGame/dice/DiceCup.h"
#include "GameView/SmallGame/fruit/GameLogic.h"
#include "GameView/SmallGame/ox/GameHOxHelper.h"
#include "GameView/SmallGame/ox/OxRound.h"
#include "GameView/SmallGame/slots/SlotsGameLogic.h"
#include "MatchTable.h"
#include "app/App.h"
#include "core/DateHelper.h"
#include "engine/base/Clock.h"
#include "engine/base/Random.h"
#include "engine/files/Files.h"
#include "server/FishesManageServer.h"
#include "server/payout/CGameLogic.h"
#include "server/specialrooms/MatchHelper.h"
#include "sidegames/boss/BossAttack.h"
#include "sidegames/boss/BossGunHelper.h"
#include "sidegames/boss/BossHelper.h"
#include "support/TemporaryFolder.h"

using FishSpace::FishesManageServer;

namespace {

constexpr const char* kUsage =
    "usage: odds [TABLE [ROUNDS]]\n"
    "Plays a million ROUNDS at each table, or at those whose name begins with TABLE, with a small, a middle "
    "and a large bet.\n"
    "Each begins with fresh pools. What comes back is printed in per cent of the stakes.\n";

// One way to play at a table. play() returns the stake; what is won goes straight to the player's gold.
struct Bet {
  std::string name;
  std::function<int64_t()> play;
  int64_t most = std::numeric_limits<int64_t>::max();  // the most rounds to play, for tables that take long
  std::function<std::string()> more = nullptr;         // a line to print at the end
};

void betOnOx(std::vector<Bet>& bets, int areas) {
  for (int64_t stake : {100, 10000, 1000000}) {
    bets.push_back({"ox, " + std::to_string(stake) + " on " + std::to_string(areas), [=] {
                      OxStakes stakes;
                      std::fill_n(stakes.own.begin(), areas, stake);
                      for (int32_t& crowd : stakes.crowd) crowd = GameHOxHelper::share()->GetRandStakeScore();
                      playOxRound(stakes);
                      return areas * stake;
                    }});
  }
}

void betOnDice(std::vector<Bet>& bets, int pick, const std::string& name) {
  for (int stake : {100, 10000, 1000000}) {
    bets.push_back({"dice, " + std::to_string(stake) + " on " + name, [=] {
                      DiceCup::share()->roll();
                      DiceCup::share()->settle({stake, pick});
                      return stake;
                    }});
  }
}

// On all slots, or only on the one that pays most on average.
void betOnFruit(std::vector<Bet>& bets, bool all) {
  constexpr int kFavoured = 7;
  for (int ratio : {100, 10000, 100000}) {
    bets.push_back({"fruit, " + std::to_string(ratio) + (all ? " on each" : " on one"), [=] {
                      auto* ring = Fruit::GameLogic::sharedGameLogic();
                      ring->saveBetRatio(ratio);
                      Fruit::Bets units{};
                      if (all) units.fill(1);
                      units[kFavoured] = 1;
                      Fruit::Round round = ring->play(units);
                      ring->till().payAll();
                      return round.stake;
                    }});
  }
}

void betOnSlots(std::vector<Bet>& bets) {
  for (int bet : {1000, 10000, 100000}) {
    bets.push_back({"slots, " + std::to_string(bet), [=] {
                      SlotsGameLogic::share()->play(bet);
                      SlotsGameLogic::share()->till().payAll();
                      return bet;
                    }});
  }
}

void betOnCar(std::vector<Bet>& bets, bool all) {
  for (int chip : {100, 10000, 100000}) {
    bets.push_back({"car, " + std::to_string(chip) + (all ? " on each" : " on one"), [=] {
                      KVSuperCarGame::Stakes stakes{};
                      if (all) stakes.fill(chip);
                      stakes.back() = chip;
                      auto* car = KVSuperCarGame::SuperCarGameLogic::sharedSuperCarGameLogic();
                      auto round = car->play(stakes);
                      car->till().payAll();
                      return round.stake;
                    }});
  }
}

void betOnAnimals(std::vector<Bet>& bets, bool all) {
  for (int chip : {1000, 100000, 500000}) {
    bets.push_back({"animals, " + std::to_string(chip) + (all ? " on each" : " on sharks"), [=] {
                      auto* wheel = AnimalGameLogic::share();
                      wheel->updateScoreInfo();
                      for (int area = all ? kEagle : kSilverShark; area <= kSilverShark; ++area)
                        wheel->betByAnimalID(area, chip);
                      auto round = wheel->play();
                      wheel->till().payAll();
                      return round.stake;
                    }});
  }
}

// An attack on the boss with these cannons. Every 500 attacks, about half an hour of play, a new day begins
// and all bosses are back.
void attackBosses(std::vector<Bet>& bets, std::array<int, BossGunHelper::kSlots> cannons) {
  constexpr int kAttacksADay = 500;
  int stake = std::accumulate(cannons.begin(), cannons.end(), 0);
  bets.push_back({"boss, " + std::to_string(stake), [=, attacks = 0]() mutable {
                    for (int slot = 0; attacks == 0 && slot < BossGunHelper::kSlots; ++slot)
                      BossGunHelper::share()->SetGunBetScore(slot, cannons[slot]);
                    if (attacks++ % kAttacksADay == 0) BossHelper::share()->initBossGameToll();
                    BossHelper::share()->AutoBossGameToll();
                    BossAttack::begin();
                    BossAttack::payBlows();
                    BossAttack::payPrize();
                    return stake;
                  }});
}

// A match in each room, for a player who holds his finger down, and one who fires twice a second.
void playMatches(std::vector<Bet>& bets) {
  constexpr int kMatches = 10000;
  for (int room = 1; room <= MatchHelper::kRooms; ++room) {
    for (double pace : {6.0, 2.0}) {
      auto table = std::make_shared<MatchTable>();
      bets.push_back({"match " + std::to_string(room) + (pace > 2 ? ", finger held" : ", tapping slowly"),
                      [=] { return table->play(room, pace); }, kMatches, [=] { return table->places(); }});
    }
  }
}

std::vector<Bet> allBets() {
  std::vector<Bet> bets;
  betOnOx(bets, 1);
  betOnOx(bets, 4);
  betOnDice(bets, CGameLogic::kSmall, "small");
  betOnDice(bets, CGameLogic::kTie, "seven");
  betOnFruit(bets, true);
  betOnFruit(bets, false);
  betOnSlots(bets);
  betOnCar(bets, true);
  betOnCar(bets, false);
  betOnAnimals(bets, true);
  betOnAnimals(bets, false);
  attackBosses(bets, {0, 100, 0});
  attackBosses(bets, {0, 100000, 0});
  attackBosses(bets, {100000, 250000, 150000});
  playMatches(bets);
  return bets;
}

void playRounds(const Bet& bet, int64_t rounds) {
  rounds = std::min(rounds, bet.most);
  constexpr int64_t kGold = 1000000000000000;  // never runs out
  FishesManageServer* server = FishesManageServer::share(true);
  server->UpdateServerScore(kGold, false);
  int64_t gold = server->getRealScore();
  int64_t before = gold;
  int64_t staked = 0;
  int64_t largest = 0;
  auto start = std::chrono::steady_clock::now();
  for (int64_t round = 0; round < rounds; ++round) {
    staked += bet.play();
    int64_t now = server->getRealScore();
    largest = std::max(largest, now - gold);
    gold = now;
  }
  std::chrono::duration<double> took = std::chrono::steady_clock::now() - start;
  std::printf("%-28s back %6.1f %%   largest win %10lld   %8.0f rounds a second\n", bet.name.c_str(),
              100 + 100.0 * (gold - before) / staked, static_cast<long long>(largest), rounds / took.count());
  if (bet.more) std::printf("%30s%s\n", "", bet.more().c_str());
  std::fflush(stdout);
}

// With a folder of its own, where nobody has played before.
void playAsNewPlayer(const Bet& bet, int64_t rounds) {
  TemporaryFolder folder;
  engine::Files::setWritablePath(folder.path());
  engine::Files::setRoot(std::filesystem::canonical("/proc/self/exe").parent_path().string());
  App::findResources();
  engine::Clock::startScripted(DateHelper::StrToTime("2026-3-2 10:00:00"));
  engine::Random::seed(1);
  DateHelper::share()->setWebTime(static_cast<uint32_t>(engine::Clock::now().seconds));
  playRounds(bet, rounds);
}

}  // namespace

int main(int argc, char** argv) {
  std::string table = argc > 1 ? argv[1] : "";
  int64_t rounds = argc > 2 ? std::atoll(argv[2]) : 1000000;
  if (argc > 3 || rounds <= 0 || table.starts_with("-")) {
    std::fputs(kUsage, stderr);
    return 2;
  }
  for (const Bet& bet : allBets()) {
    if (!bet.name.starts_with(table)) continue;
    // The tables are singletons, so each bet is played in a process of its own.
    if (pid_t child = fork(); child != 0) {
      int status = 0;
      waitpid(child, &status, 0);
      if (status != 0) return 1;
      continue;
    }
    playAsNewPlayer(bet, rounds);
    std::_Exit(0);
  }
  return 0;
}

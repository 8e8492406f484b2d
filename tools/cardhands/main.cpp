// Plays hands of the landlord game without a screen and prints how well the computer players do.

#include <chrono>
#include <cstdio>
#include <cstdlib>

#include "CardHands.h"
#include "engine/base/Random.h"

namespace {

using Player = CardHands::Player;

double secondsSince(std::chrono::steady_clock::time_point start) {
  return std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

}  // namespace

int main(int argc, char** argv) {
  int hands = argc > 1 ? std::atoi(argv[1]) : 20000;
  int seed = argc > 2 ? std::atoi(argv[2]) : 1;
  if (argc > 3 || hands < 1) {
    std::fprintf(stderr, "usage: cardhands [HANDS] [SEED]\n");
    return 2;
  }
  engine::Random::seed(seed);
  auto start = std::chrono::steady_clock::now();
  CardHands computers;
  computers.play(hands, Player::Computer, Player::Computer);
  std::printf("%d hands of three computer players in %.1f s, %.1f plays each\n", hands, secondsSince(start),
              static_cast<double>(computers.plays_) / hands);
  std::printf("  landlords win %.1f %%\n", computers.landlordWins());
  std::printf("  wasted bombs %.1f %% of %d: on a single up to 10, the other side with more than 4 cards\n",
              computers.wastedBombs(), computers.bombs_);

  CardHands farmers;
  farmers.play(hands, Player::Random, Player::Computer);
  std::printf("two of them beat a landlord who plays at random in %.1f %%\n", 100 - farmers.landlordWins());
  CardHands landlord;
  landlord.play(hands, Player::Computer, Player::Random);
  std::printf("as the landlord one beats two such farmers in %.1f %%\n", landlord.landlordWins());

  int illegal = computers.illegalPlays_ + farmers.illegalPlays_ + landlord.illegalPlays_;
  int stalled = computers.stalledHands_ + farmers.stalledHands_ + landlord.stalledHands_;
  std::printf("plays against the rules: %d, hands without an end: %d\n", illegal, stalled);
  return illegal + stalled > 0;
}

#include "engine/base/Random.h"

#include <cstdlib>

namespace engine {
namespace {

int64_t runSeed = 0;

}  // namespace

void Random::setRunSeed(int64_t seed) {
  runSeed = seed;
  srand48(seed);
}

void Random::seed(int64_t seed) {
  srand48(seed);
}

void Random::reseed(int64_t time) {
  srand48(time ^ static_cast<int64_t>(static_cast<uint64_t>(runSeed) * 2654435761));
}

int32_t Random::next() {
  return static_cast<int32_t>(lrand48());
}

int32_t Random::below(int64_t n) {
  return n > 0 ? static_cast<int32_t>(next() % n) : 0;
}

}  // namespace engine

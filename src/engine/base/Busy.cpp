#include "engine/base/Busy.h"

#include <atomic>

namespace engine {
namespace {

std::atomic<int> works = 0;

}  // namespace

Busy::Busy() {
  ++works;
}

Busy::~Busy() {
  --works;
}

int Busy::count() {
  return works;
}

}  // namespace engine

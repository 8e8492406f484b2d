#include "engine/draw/Leftovers.h"

#include <set>

#include "engine/animation/Armature.h"
#include "engine/draw/FrameAnimation.h"
#include "engine/draw/Picture.h"
#include "engine/sound/Sound.h"

namespace engine {
namespace {

struct Kept {
  std::set<std::string> always;
  std::set<std::string> once;
};

Kept& kept() {
  static auto* all = new Kept;
  return *all;
}

}  // namespace

void Leftovers::keep(const std::string& file) {
  kept().always.insert(file);
}

void Leftovers::keepOnce(const std::string& file) {
  kept().once.insert(file);
}

bool Leftovers::isKept(const std::string& file) {
  return kept().always.contains(file) || kept().once.contains(file);
}

// Animations first, since they hold pictures.
void Leftovers::drop() {
  Armature::dropUnused();
  FrameAnimations::dropUnused();
  Pictures::dropUnused();
  Sound::dropUnused();
  kept().once.clear();
}

}  // namespace engine

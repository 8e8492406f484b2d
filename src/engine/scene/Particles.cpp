#include "engine/scene/Particles.h"

namespace engine {

Particles* Particles::create(const std::string&) {
  return make<Particles>();
}
Particles* Particles::create() {
  return make<Particles>();
}
Particles::~Particles() = default;

void Particles::setGrouped(bool) {}
void Particles::setEndSize(float) {}
void Particles::setEndSizeAsStart() {}
void Particles::stop() {}
void Particles::restart() {}
bool Particles::isFinished() const {
  return false;
}
int Particles::count() const {
  return 0;
}
void Particles::enter() {
  Node::enter();
}
void Particles::leave() {
  Node::leave();
}
void Particles::draw(Painter&, const Affine&) {}
void Particles::step(float) {}

}  // namespace engine

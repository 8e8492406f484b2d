#include "engine/base/Object.h"

#include <cxxabi.h>

#include <cassert>
#include <cstdlib>
#include <typeinfo>
#include <vector>

#include "engine/base/Scheduler.h"

namespace engine {
namespace {

struct Slot {
  Object* object = nullptr;
  uint32_t generation = 1;
};

// These three outlive every object, those in static variables too.
std::vector<Slot>& slots() {
  static auto* all = new std::vector<Slot>;
  return *all;
}

std::vector<uint32_t>& freeSlots() {
  static auto* all = new std::vector<uint32_t>;
  return *all;
}

std::vector<Object*>& unowned() {
  static auto* all = new std::vector<Object*>;
  return *all;
}

}  // namespace

Object::Object() {
  if (freeSlots().empty()) {
    freeSlots().push_back(static_cast<uint32_t>(slots().size()));
    slots().emplace_back();
  }
  uint32_t slot = freeSlots().back();
  freeSlots().pop_back();
  slots()[slot].object = this;
  id_ = {slot, slots()[slot].generation};
  joinUnowned();
}

Object::~Object() {
  dying_ = true;
  if (timers_ > 0) Scheduler::stopAll(this);
  if (unownedPlace_ >= 0) unowned()[unownedPlace_] = nullptr;
  Slot& slot = slots()[id_.slot];
  slot.object = nullptr;
  if (++slot.generation == 0) slot.generation = 1;
  freeSlots().push_back(id_.slot);
}

void Object::release() {
  assert(owners_ > 0);
  if (--owners_ == 0) joinUnowned();
}

void Object::joinUnowned() {
  if (dying_ || unownedPlace_ >= 0) return;
  unownedPlace_ = static_cast<int>(unowned().size());
  unowned().push_back(this);
}

void Object::retire() {
  Scheduler::stopAll(this);  // while the timers still find their target
  retired_ = true;
}

std::string Object::className() const {
  char* plain = abi::__cxa_demangle(typeid(*this).name(), nullptr, nullptr, nullptr);
  std::string name = plain ? plain : typeid(*this).name();
  std::free(plain);
  const std::string engine = "engine::";
  return name.starts_with(engine) ? name.substr(engine.size()) : name;
}

Object* Object::find(ObjectId id) {
  if (id.generation == 0) return nullptr;
  const Slot& slot = slots()[id.slot];
  return slot.generation == id.generation ? slot.object : nullptr;
}

void Object::sweep() {
  // Deleting one object may leave others without an owner: they join the end of the list and go as well.
  for (std::size_t i = 0; i < unowned().size(); ++i) {
    Object* object = unowned()[i];
    if (!object) continue;
    object->unownedPlace_ = -1;
    if (object->owners_ > 0) continue;
    object->dying_ = true;
    delete object;
  }
  unowned().clear();
}

int Object::living() {
  return static_cast<int>(slots().size() - freeSlots().size());
}

}  // namespace engine

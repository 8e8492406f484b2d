#pragma once

#include <compare>
#include <concepts>
#include <cstdint>
#include <string>
#include <type_traits>
#include <utility>

namespace engine {

// Identifies one object for ever: no other object gets the same id, even once this one is gone.
struct ObjectId {
  uint32_t slot = 0;
  uint32_t generation = 0;  // 0 = no object
  auto operator<=>(const ObjectId&) const = default;
};

// What can be owned, listen and have timers: nodes, scenes and the game's long-lived helpers.
//
// Objects are reference counted: the count of owners sits in the object. A new object has none; it, and any
// object that loses its last owner, lives on to the end of the frame, so that no object is deleted in the
// middle of its own call. create() functions return plain pointers; whoever wants to keep the object holds a
// Ref<T>.
class Object {
 public:
  Object();
  Object(const Object&) = delete;
  Object& operator=(const Object&) = delete;
  virtual ~Object();

  void retain() { ++owners_; }
  void release();
  int owners() const { return owners_; }
  ObjectId id() const { return id_; }

  // Pausing holds back this object's timers and actions, nobody else's.
  virtual void pauseTime() { timePaused_ = true; }
  virtual void resumeTime() { timePaused_ = false; }
  bool isTimePaused() const { return timePaused_; }
  // Whether timers and actions move now; a node also has to be on the stage.
  virtual bool hearsTime() const { return !timePaused_; }

  // From now on no timer, answer or notice calls this object back. Call it when the object begins to close.
  void retire();
  bool isRetired() const { return retired_; }

  // The name of the object's class, without "engine::"; for log lines and scripted runs.
  std::string className() const;

  // The living object with that id, or null.
  static Object* find(ObjectId id);
  // Call it at the end of a frame: deletes the objects without an owner, and what only those owned.
  static void sweep();
  // How many objects live; tests watch it for leaks.
  static int living();

 private:
  friend class Scheduler;

  void joinUnowned();

  ObjectId id_;
  int owners_ = 0;
  int unownedPlace_ = -1;  // its place in the list of unowned objects, -1 = not there
  int timers_ = 0;         // so that removing a node without timers costs nothing
  bool timePaused_ = false;
  bool retired_ = false;
  bool dying_ = false;
};

// A strong reference. It calls Object's own retain() and release(), even where the game's class has other
// operations of those names.
template <class T>
class Ref {
 public:
  Ref() = default;
  Ref(std::nullptr_t) {}
  Ref(T* object) : object_(object) {
    if (object_) static_cast<Object*>(object_)->retain();
  }
  Ref(const Ref& other) : Ref(other.object_) {}
  Ref(Ref&& other) noexcept : object_(std::exchange(other.object_, nullptr)) {}
  template <std::derived_from<T> U>
  Ref(const Ref<U>& other) : Ref(other.get()) {}
  ~Ref() {
    if (object_) static_cast<Object*>(object_)->release();
  }
  Ref& operator=(Ref other) noexcept {
    std::swap(object_, other.object_);
    return *this;
  }

  T* get() const { return object_; }
  T* operator->() const { return object_; }
  T& operator*() const { return *object_; }
  explicit operator bool() const { return object_ != nullptr; }
  friend bool operator==(const Ref& a, const Ref& b) { return a.object_ == b.object_; }
  friend bool operator==(const Ref& a, const T* b) { return a.object_ == b; }

 private:
  T* object_ = nullptr;
};

// A weak reference: remembers an object without owning it; reads as null once the object is gone.
template <class T>
class Weak {
 public:
  Weak() = default;
  Weak(T* object) : id_(object ? object->id() : ObjectId{}), object_(object) {}
  T* get() const { return Object::find(id_) ? object_ : nullptr; }
  T* operator->() const { return get(); }
  explicit operator bool() const { return get() != nullptr; }

 private:
  ObjectId id_;
  T* object_ = nullptr;
};

// A callback, that is an object and one of its operations: timers, notices, listeners, shell answers and
// actions call it. It can be compared, keeps nothing alive, and does nothing once the object is gone or has
// retired.
template <class... Args>
class Handler {
 public:
  Handler() = default;
  Handler(std::nullptr_t) {}
  template <std::derived_from<Object> T, class Base>
    requires std::derived_from<T, Base>
  Handler(T* target, void (Base::*operation)(Args...))
      : target_(target ? target->id() : ObjectId{}),
        operation_(static_cast<Operation>(static_cast<void (T::*)(Args...)>(operation))) {}

  // Returns whether the target could still be called. (The attribute is there because the sanitizer takes the
  // target for damaged when Object isn't its first base class.)
  __attribute__((no_sanitize("vptr"))) bool operator()(Args... args) const {
    Object* object = target();
    if (!object || !operation_) return false;
    (object->*operation_)(std::forward<Args>(args)...);
    return true;
  }

  Object* target() const {
    Object* object = Object::find(target_);
    return object && !object->isRetired() ? object : nullptr;
  }
  explicit operator bool() const { return operation_ && target(); }
  friend bool operator==(const Handler& a, const Handler& b) {
    return a.target_ == b.target_ && a.operation_ == b.operation_;
  }

 private:
  using Operation = void (Object::*)(Args...);

  ObjectId target_;
  Operation operation_ = nullptr;
};

}  // namespace engine

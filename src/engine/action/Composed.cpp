// Actions made of other actions: one after the other, at the same time, and again and again.

#include <algorithm>
#include <limits>
#include <utility>

#include "engine/action/Action.h"

namespace engine {
namespace {

using Members = std::vector<Ref<Action>>;

Members membersOf(const std::vector<Action*>& actions) {
  Members members;
  for (Action* action : actions) members.push_back(orNothing(action));
  return members;
}

// Runs rounds one after the other. Each round is an action.
class Chain : public Action {
 public:
  void start(Node* node) override {
    Action::start(node);
    next_ = 0;
    begun_ = false;
    past_ = 0;
  }

  // The first round that takes time may get a progress below 0, and the last one a progress above 1. A round
  // that is over doesn't run again.
  void update(float progress) override {
    uint32_t run = runs();
    float now = progress * duration();
    while (next_ < rounds()) {
      Action* round = begun();
      float length = round->duration();
      bool isOver = next_ < lastLong() && (length == 0 || now >= past_ + length);
      if (progress != 1 && !isOver) {
        if (length > 0) round->update((now - past_) / length);
        return;
      }
      round->update(1);
      if (runs() != run) return;
      past_ += length;
      goOn();
    }
  }

 protected:
  virtual Action* round(uint32_t index) const = 0;
  virtual uint32_t rounds() const = 0;
  virtual uint32_t lastLong() const = 0;  // the last round that takes time

  uint32_t next() const { return next_; }
  // Returns the next round, and starts it first if it hasn't begun.
  Action* begun() {
    Action* action = round(next_);
    if (!std::exchange(begun_, true)) action->start(node());
    return action;
  }
  void goOn() {
    ++next_;
    begun_ = false;
  }

 private:
  uint32_t next_ = 0;
  bool begun_ = false;
  float past_ = 0;  // for update(): the length of all finished rounds, in seconds
};

class Sequence : public Chain {
 public:
  explicit Sequence(Members members) : members_(std::move(members)) {}

  void stop() override {
    Action::stop();
    for (const Ref<Action>& member : members_) member->stop();
  }

  float advance(float dt) override {
    uint32_t run = runs();
    while (next() < members_.size()) {
      dt = begun()->advance(dt);
      if (runs() != run || dt < 0) return kGoesOn;
      goOn();
    }
    return dt;
  }

  float duration() const override {
    float sum = 0;
    for (const Ref<Action>& member : members_) sum += member->duration();
    return sum;
  }

 protected:
  Action* round(uint32_t index) const override { return members_[index].get(); }
  uint32_t rounds() const override { return static_cast<uint32_t>(members_.size()); }
  uint32_t lastLong() const override {
    uint32_t last = rounds() - 1;
    while (last > 0 && members_[last]->duration() == 0) --last;
    return last;
  }

 private:
  Members members_;
};

class Spawn : public Action {
 public:
  explicit Spawn(Members members) : members_(std::move(members)), ended_(members_.size()) {}

  void start(Node* node) override {
    Action::start(node);
    for (size_t i = 0; i < members_.size(); ++i) {
      members_[i]->start(node);
      ended_[i] = false;
    }
  }

  void stop() override {
    Action::stop();
    for (const Ref<Action>& member : members_) member->stop();
  }

  float advance(float dt) override {
    uint32_t run = runs();
    float left = dt;
    for (size_t i = 0; i < members_.size(); ++i) {
      if (ended_[i]) continue;
      float own = members_[i]->advance(dt);
      if (runs() != run) return kGoesOn;
      ended_[i] = own >= 0;
      left = std::min(left, own);
    }
    return left;
  }

  // Shorter members end on the way, and stay at their ends.
  void update(float progress) override {
    uint32_t run = runs();
    float whole = duration();
    for (size_t i = 0; i < members_.size(); ++i) {
      if (ended_[i]) continue;
      float length = members_[i]->duration();
      ended_[i] = progress == 1 || length == 0 || (length < whole && progress * whole >= length);
      members_[i]->update(ended_[i] ? 1 : progress * whole / length);
      if (runs() != run) return;
    }
  }

  float duration() const override {
    float longest = 0;
    for (const Ref<Action>& member : members_) longest = std::max(longest, member->duration());
    return longest;
  }

 private:
  Members members_;
  std::vector<bool> ended_;
};

class Repeat : public Chain {
 public:
  static constexpr uint32_t kEndless = 0;

  Repeat(Action* member, uint32_t times) : member_(orNothing(member)), times_(times) {}

  void stop() override {
    Action::stop();
    member_->stop();
  }

  float advance(float dt) override {
    // At most this many rounds run in a frame, since an action that takes no time may be repeated thousands
    // of millions of times.
    constexpr int kRoundsInFrame = 1000;
    uint32_t run = runs();
    for (int round = 0; round < kRoundsInFrame; ++round) {
      float left = begun()->advance(dt);
      if (runs() != run || left < 0) return kGoesOn;
      goOn();
      if (times_ != kEndless && next() == times_) return left;
      if (times_ == kEndless && left == dt) return kGoesOn;
      dt = left;
    }
    return kGoesOn;
  }

  float duration() const override {
    if (times_ == kEndless) return std::numeric_limits<float>::infinity();
    return member_->duration() * static_cast<float>(times_);
  }

 protected:
  Action* round(uint32_t) const override { return member_.get(); }
  uint32_t rounds() const override { return times_; }
  uint32_t lastLong() const override { return times_ - 1; }

 private:
  Ref<Action> member_;
  uint32_t times_;
};

}  // namespace

Action* sequence(std::initializer_list<Action*> actions) {
  return new Sequence(membersOf(actions));
}

Action* sequence(const std::vector<Action*>& actions) {
  return new Sequence(membersOf(actions));
}

Action* spawn(std::initializer_list<Action*> actions) {
  return new Spawn(membersOf(actions));
}

Action* spawn(const std::vector<Action*>& actions) {
  return new Spawn(membersOf(actions));
}

Action* repeat(Action* action, uint32_t times) {
  if (times == 0) return new Sequence({});
  return new Repeat(action, times);
}

Action* forever(Action* action) {
  return new Repeat(action, Repeat::kEndless);
}

Action* orNothing(Action* action) {
  return action ? action : new Sequence({});
}

}  // namespace engine

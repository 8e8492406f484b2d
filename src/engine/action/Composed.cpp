// Actions made of other actions: one after the other, at the same time, and again and again.

#include <algorithm>
#include <limits>

#include "engine/action/Action.h"

namespace engine {
namespace {

using Members = std::vector<Ref<Action>>;

Members membersOf(const std::vector<Action*>& actions) {
  Members members;
  for (Action* action : actions) members.push_back(orNothing(action));
  return members;
}

class Sequence : public Action {
 public:
  explicit Sequence(Members members) : members_(std::move(members)) {}

  void start(Node* node) override {
    Action::start(node);
    next_ = 0;
    begun_ = false;
  }

  void stop() override {
    Action::stop();
    for (const Ref<Action>& member : members_) member->stop();
  }

  float advance(float dt) override {
    uint32_t run = runs();
    while (next_ < members_.size()) {
      Action* member = members_[next_].get();
      if (!begun_) member->start(node());
      begun_ = true;
      dt = member->advance(dt);
      if (runs() != run || dt < 0) return kGoesOn;
      ++next_;
      begun_ = false;
    }
    return dt;
  }

  float duration() const override {
    float sum = 0;
    for (const Ref<Action>& member : members_) sum += member->duration();
    return sum;
  }

 private:
  Members members_;
  size_t next_ = 0;
  bool begun_ = false;  // the next one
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

  float duration() const override {
    float longest = 0;
    for (const Ref<Action>& member : members_) longest = std::max(longest, member->duration());
    return longest;
  }

 private:
  Members members_;
  std::vector<bool> ended_;
};

class Repeat : public Action {
 public:
  static constexpr uint32_t kEndless = 0;

  Repeat(Action* member, uint32_t times) : member_(orNothing(member)), times_(times) {}

  void start(Node* node) override {
    Action::start(node);
    done_ = 0;
    begun_ = false;
  }

  void stop() override {
    Action::stop();
    member_->stop();
  }

  float advance(float dt) override {
    // So many rounds without length fit into a frame, even of those that repeat four thousand million times.
    constexpr int kRoundsInFrame = 1000;
    uint32_t run = runs();
    for (int round = 0; round < kRoundsInFrame; ++round) {
      if (!begun_) member_->start(node());
      begun_ = true;
      float left = member_->advance(dt);
      if (runs() != run || left < 0) return kGoesOn;
      begun_ = false;
      if (times_ != kEndless && ++done_ == times_) return left;
      if (times_ == kEndless && left == dt) return kGoesOn;
      dt = left;
    }
    return kGoesOn;
  }

  float duration() const override {
    if (times_ == kEndless) return std::numeric_limits<float>::infinity();
    return member_->duration() * static_cast<float>(times_);
  }

 private:
  Ref<Action> member_;
  uint32_t times_;
  uint32_t done_ = 0;
  bool begun_ = false;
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

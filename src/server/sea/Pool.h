#pragma once

#include <algorithm>
#include <cstddef>
#include <memory>
#include <utility>
#include <vector>

// An object pool, for records that come and go many times a second. The living stand in the order in which
// they came; the others wait to be used again.
template <class T>
class Pool {
 public:
  // Allocates `count` records in advance.
  template <class... Args>
  void prepare(size_t count, const Args&... args) {
    for (std::vector<T*>* list : {&living_, &waiting_}) list->reserve(count);
    for (size_t i = 0; i < count; ++i) {
      owned_.push_back(std::make_unique<T>(args...));
      giveBack(owned_.back().get());
    }
  }

  // Returns a record that is neither living nor waiting: join() or giveBack() it. A reused one keeps its old
  // values.
  template <class... Args>
  T* take(Args&&... args) {
    if (waiting_.empty()) {
      owned_.push_back(std::make_unique<T>(std::forward<Args>(args)...));
      return owned_.back().get();
    }
    T* record = waiting_.back();
    waiting_.pop_back();
    return record;
  }
  void join(T* record) { living_.push_back(record); }
  void giveBack(T* record) { waiting_.push_back(record); }

  // Takes a living record out; it is then neither living nor waiting.
  T* leave(size_t place) {
    T* record = living_[place];
    living_.erase(living_.begin() + static_cast<ptrdiff_t>(place));
    return record;
  }
  // Does nothing to a record that isn't living.
  void retire(T* record) {
    auto place = std::find(living_.begin(), living_.end(), record);
    if (place != living_.end()) giveBack(leave(static_cast<size_t>(place - living_.begin())));
  }
  void retireAll() {
    waiting_.insert(waiting_.end(), living_.begin(), living_.end());
    living_.clear();
  }

  const std::vector<T*>& living() const { return living_; }

 private:
  std::vector<std::unique_ptr<T>> owned_;
  std::vector<T*> living_;
  std::vector<T*> waiting_;
};
